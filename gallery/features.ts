import '../src/ui/kit/icons-in-game';

/**
 * Registers all modules, except the login, which leads into the game: in the gallery the player is in the game at once.
 */
import.meta.glob(['../src/*/feature.ts', '../src/hud/parts.ts', '!../src/login/feature.ts', '!../src/hud/feature.ts'], {
  eager: true,
});
