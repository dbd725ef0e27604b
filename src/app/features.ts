import '../engine/skeleton/runtime';
import '../net/schemas';
import '../ui/kit/icons-in-game';

/** Each module registers its features. */
import.meta.glob('../*/feature.ts', { eager: true });
