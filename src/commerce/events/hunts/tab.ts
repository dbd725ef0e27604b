import type { DialogName } from '../../../ui/dialogs/dialog-name';
import type { Asking, Dot, TabBase, Table } from '../feast';

/** A hunt: each draw costs a ticket and counts, and the count brings something besides. */
interface HuntBase extends TabBase {
  dot: Dot;
  /** What so many draws bring. */
  sums: Table;
  preview: DialogName;
  /** Shows what was won. */
  won: DialogName;
  /** The setting that skips what is seen of a draw. */
  skip: 'aprilFoolSkipXunBao' | 'labourDaySkipXunBao';
}
/** Boxes to be drawn and opened. */
export interface BoxesTab extends HuntBase {
  kind: 'boxes';
  state: Asking<'none', 'XunBaoInfo'>;
  claim: Asking<'IdMsg', 'XunBaoInfo'>;
  draw: Asking<'Int2Msg', 'XunBaoInfo'>;
  open: Asking<'IntMsg', 'XunBaoInfo'>;
  /** Leads back to boxes that are still shut. */
  goOn: Asking<'none', 'XunBaoInfo'>;
  /** What is in the boxes of each grade. */
  grades: Table;
  /** Where they are opened. */
  stage: DialogName;
}
/** Things that go by on a belt. */
export interface BeltTab extends HuntBase {
  kind: 'belt';
  state: Asking<'none', 'TanBaoInfo'>;
  /** 1 or 10 draws; −n claims what stands in the nth row of `sums`. */
  draw: Asking<'IntMsg', 'TanBaoInfo'>;
  rounds: Table;
  prizes: Table;
}

declare module '../feast' {
  interface Tabs {
    boxes: BoxesTab;
    belt: BeltTab;
  }
}
