/** What each feature's dialogs are opened with when they are tried out. */
import.meta.glob('../*/*/**/samples.ts', { eager: true });
