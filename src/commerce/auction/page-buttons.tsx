/*
 * Shows the current page between two arrows and turns the pages of a list. `show` hands over a
 * `Pages` object, which is kept and changed in place when an arrow is used, so its owner sees the
 * new page in the same object.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { StepButton } from '../../ui/kit/step-button';
import type { Pages } from './pages';

/** Arrows that turn the pages of a list. Holding an arrow turns page after page. */
export class PageButtons extends Row {
  /**
   * Called after the page has changed. The label and arrows aren't refreshed here, so the owner
   * has to call `show` again.
   */
  onTurn?: (isHeld: boolean) => void;
  private pages?: Pages<unknown>;
  private readonly txtPage = make(Label, { name: 'txtPage', look: 'heading' });
  private readonly btnPrev = make(StepButton, {
    name: 'btnPrev',
    sign: 'back',
    onStep: (isHeld) => this.turnPage(-1, isHeld),
  });
  private readonly btnNext = make(StepButton, {
    name: 'btnNext',
    sign: 'next',
    onStep: (isHeld) => this.turnPage(1, isHeld),
  });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 64, gap: 18, justifyContent: 'center' };
    this.append([
      this.btnPrev,
      <Row justify="center" style={{ width: 120 }}>
        {this.txtPage}
      </Row>,
      this.btnNext,
    ]);
  }

  show(pages: Pages<unknown>): void {
    this.pages = pages;
    this.txtPage.text = pages.label;
    this.btnPrev.active = pages.hasPage(-1);
    this.btnNext.active = pages.hasPage(1);
  }

  private turnPage(by: number, isHeld: boolean): void {
    // Does nothing before the first `show` or past either end: on page 1/3, a step of -1 leaves
    // the page alone and `onTurn` isn't called.
    if (this.pages?.turnPages(by)) this.onTurn?.(isHeld);
  }
}
