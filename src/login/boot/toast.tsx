import { stage, touches } from '../../engine/game';
import { make } from '../../engine/make';
import { Toast } from '../../ui/kit/float';
import { PassingLines } from '../../ui/kit/passing-lines';

/** So many letters are read in a second. */
const READING = 15;
/** Seconds after which it goes also when nobody touches anything. */
const UNTOUCHED = 30;

let lines: PassingLines | undefined;
/** Seconds that the last one takes. */
let reading = 0;

/** Says something above all scenes: it is still there when the scene changes, and perhaps until something is touched. */
export function showToast(text: string, untilTouched = false): void {
  if (!lines) {
    lines = make(PassingLines, {
      name: 'loginToasts',
      style: { position: 'absolute', left: 0, right: 0, top: 204, alignItems: 'center' },
    });
    lines.node.ignoresTouch = true;
    touches.on('press', () => Object.assign(lines!, { stay: reading }));
  }
  // Scenes that have come since then lie over it.
  stage.addChild(lines.node);
  reading = 1 + text.length / READING;
  lines.stay = untilTouched ? UNTOUCHED : reading;
  lines.show(() => <Toast icon="info" text={text} />, text);
}
