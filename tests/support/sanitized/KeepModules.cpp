// Nothing is unloaded while the sanitizers watch: they can only tell whose memory is left when its module is still
// there, and sanitizers.supp names the modules of drivers.
extern "C" int dlclose(void* /*module*/) {
  return 0;
}
