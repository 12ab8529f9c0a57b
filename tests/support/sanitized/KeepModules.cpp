// Keeps all modules loaded while the sanitizers run. They can only name the owner of leaked memory if its module is
// still there, and sanitizers.supp lists the modules of drivers.
extern "C" int dlclose(void* /*module*/) {
  return 0;
}
