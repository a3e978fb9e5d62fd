/* Loaded before the C library, this makes every write take as long to be confirmed as on a tired disk. */
#include <time.h>

int fsync(int file)
{
    (void)file;
    nanosleep(&(struct timespec){ .tv_nsec = 200 * 1000 * 1000 }, 0);
    return 0;
}
