import { stage, touches } from '../../engine/game';
import { make } from '../../engine/make';
import { Toast } from '../../ui/kit/overlays';
import { PassingLines } from '../../ui/kit/passing-lines';

/** Number of characters that a player reads in a second. */
const CHARACTERS_PER_SECOND = 15;
/** Seconds after which a toast disappears even if the player touches nothing. */
const MAX_TOAST_SECONDS = 30;

let toasts: PassingLines | undefined;
/** Seconds that the player needs to read the last toast. */
let readingSeconds = 0;

/**
 * Shows a message above all scenes, which stays when the scene changes. `untilTouched`: the message stays until the
 * player touches the screen.
 */
export function showToast(text: string, untilTouched = false): void {
  if (!toasts) {
    toasts = make(PassingLines, {
      name: 'loginToasts',
      style: { position: 'absolute', left: 0, right: 0, top: 204, alignItems: 'center' },
    });
    toasts.node.ignoresTouch = true;
    touches.on('press', () => Object.assign(toasts!, { stay: readingSeconds }));
  }
  // Moves the toasts above scenes that have been added since the last one.
  stage.addChild(toasts.node);
  readingSeconds = 1 + text.length / CHARACTERS_PER_SECOND;
  toasts.stay = untilTouched ? MAX_TOAST_SECONDS : readingSeconds;
  toasts.show(() => <Toast icon="info" text={text} />, text);
}
