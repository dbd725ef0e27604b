/*
 * Covers its parent with a bar that fills in a fixed time, then hides itself and calls `onEnd`.
 * `play` starts a run from zero, and the calls of `update` carry it on.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

/** Seconds until another talent page is in use. */
export const PAGE_CHANGE_SECONDS = 3;

/** Progress bar that is shown while another talent page comes into use. */
export class UseAnim extends Row {
  private readonly usePb = make(ProgressBar, { name: 'usePb', style: { alignSelf: 'stretch' } });
  onEnd = () => {};

  constructor(node?: Node) {
    super(node);
    this.visible = false;
    this.style = { ...fillParent, justifyContent: 'center' };
    this.append(
      <Column skin="tooltip" gap={18} style={{ width: 480, padding: 28 }}>
        <Label look="heading" color={textColor.ink.text} text="Changing talents" align="center" />
        {this.usePb}
      </Column>,
    );
  }

  play(): void {
    this.usePb.part = 0;
    this.visible = true;
  }

  update(seconds: number): void {
    // An update of 1.5 seconds adds 0.5, so a second one reaches 1 and ends the run.
    this.usePb.part += seconds / PAGE_CHANGE_SECONDS;
    if (this.usePb.part < 1) return;
    // Hidden before `onEnd` is called, so that a handler that calls `play` again leaves the bar
    // visible.
    this.visible = false;
    this.onEnd();
  }
}
