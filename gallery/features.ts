import '../src/ui/kit/icons-in-game';

/** Every room registers what it has, but for the road that leads into the game: here one is there at once. */
import.meta.glob(['../src/*/feature.ts', '../src/hud/parts.ts', '!../src/login/feature.ts', '!../src/hud/feature.ts'], {
  eager: true,
});
