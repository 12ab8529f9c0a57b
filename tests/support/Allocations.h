#pragma once

/// Returns how many memory allocations this program has made.
int Allocations();
