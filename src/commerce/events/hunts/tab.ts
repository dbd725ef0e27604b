import type { DialogName } from '../../../ui/dialogs/dialog-name';
import type { MessageWith, RedDotName, TabBase, Table } from '../feast';

/** Data of a tab on which draws cost tickets. The number of draws has milestones with additional rewards. */
interface HuntTabBase extends TabBase {
  dot: RedDotName;
  /** Table with the milestones. */
  sums: Table;
  preview: DialogName;
  /** Dialog that lists what was won. */
  won: DialogName;
  /** Setting that skips the animation of draws. */
  skip: 'aprilFoolSkipXunBao' | 'labourDaySkipXunBao';
}
/** Tab with boxes that are drawn, and then opened. */
export interface BoxesTab extends HuntTabBase {
  kind: 'boxes';
  state: MessageWith<'none', 'XunBaoInfo'>;
  claim: MessageWith<'IdMsg', 'XunBaoInfo'>;
  draw: MessageWith<'Int2Msg', 'XunBaoInfo'>;
  open: MessageWith<'IntMsg', 'XunBaoInfo'>;
  /** Continues with boxes that haven't been opened yet. */
  goOn: MessageWith<'none', 'XunBaoInfo'>;
  /** Table with the possible contents of the boxes, by grade. */
  grades: Table;
  /** Dialog in which the boxes are opened. */
  stage: DialogName;
}
/** Tab with items that pass by on a belt. */
export interface BeltTab extends HuntTabBase {
  kind: 'belt';
  state: MessageWith<'none', 'TanBaoInfo'>;
  /** The number is 1 or 10 for draws. −n claims the milestone in the nth row of `sums`. */
  draw: MessageWith<'IntMsg', 'TanBaoInfo'>;
  rounds: Table;
  prizes: Table;
}

declare module '../feast' {
  interface TabsByKind {
    boxes: BoxesTab;
    belt: BeltTab;
  }
}
