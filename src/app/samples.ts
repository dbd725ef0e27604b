/** Loads the sample parameters with which developers can try each dialog. */
import.meta.glob('../*/*/**/samples.ts', { eager: true });
