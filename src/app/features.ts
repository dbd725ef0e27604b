/** Every room registers what it has. */
import.meta.glob('../*/feature.ts', { eager: true });
