import assert from 'node:assert/strict';
import { road } from './driver/road.ts';

const ERROR_TEXT = 'the chip has hiccups';

/**
 * Makes drawing fail once while a mask is drawn, and resolves when that has happened. Colours are off while a mask is
 * drawn.
 */
function failInMaskOnce(words: string): Promise<void> {
  const { prototype } = WebGL2RenderingContext;
  const { drawElements } = prototype;
  return new Promise((done) => {
    prototype.drawElements = function (...how) {
      const [isColoured] = this.getParameter(this.COLOR_WRITEMASK);
      if (isColoured) return drawElements.apply(this, how);
      prototype.drawElements = drawElements;
      done();
      throw new Error(words);
    };
  });
}

/** Makes drawing fail during touches: without a fallback, a dialog that closes would leave its image on the screen. */
function failWhileTouched(words: string): void {
  const { prototype } = WebGL2RenderingContext;
  const { drawElements } = prototype;
  prototype.drawElements = function (...how) {
    if (window.event instanceof PointerEvent) throw new Error(words);
    drawElements.apply(this, how);
  };
}

road('after a frame that could not be drawn the next one is drawn and shown', async (game) => {
  game.allowErrors(ERROR_TEXT);
  await game.open('/?account=bram');
  await game.see('OK');
  const before = await game.page.screenshot();
  await game.page.evaluate(failInMaskOnce, ERROR_TEXT);
  await game.tap('noticeBtnOk');
  await game.gone('OK');
  const after = await game.page.screenshot();
  // A screenshot in a single colour has a very small file.
  assert.ok(after.length > before.length / 2, 'nothing is drawn any more');

  await game.open('/?account=ava&open=SetDlg');
  await game.see('Redeem Code');
  await game.page.evaluate(failWhileTouched, ERROR_TEXT);
  await game.tap('btnClose');
  await game.gone('Redeem Code');
});
