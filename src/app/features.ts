import '../engine/skeleton/runtime';
import '../net/schemas';
import '../ui/kit/icons-in-game';

/** Every room registers what it has. */
import.meta.glob('../*/feature.ts', { eager: true });
