import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { Toast } from '../../ui/kit/float';
import { PassingLines } from '../../ui/kit/passing-lines';

/** So many letters are read in a second. */
const READING = 15;

let lines: PassingLines | undefined;

/** Says something above all scenes: it is still there when the scene changes. */
export function showToast(text: string): void {
  if (!lines) {
    lines = make(PassingLines, {
      name: 'loginToasts',
      style: { position: 'absolute', left: 0, right: 0, top: 204, alignItems: 'center' },
    });
    lines.node.ignoresTouch = true;
  }
  // Scenes that have come since then lie over it.
  stage.addChild(lines.node);
  lines.stay = 1 + text.length / READING;
  lines.show(() => <Toast icon="info" text={text} />, text);
}
