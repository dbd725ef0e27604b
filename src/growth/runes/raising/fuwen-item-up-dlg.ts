/*
 * Compares a rune's effects at its current rank and the next one, and sends the request to raise
 * it. The request has no callback; the events that the base class listens to redraw the popup,
 * which closes as soon as a rank is no longer the next step.
 */
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { runeTable } from '../rune-table';
import { activeRuneLike, nextRuneStep, rankRowOf, runeStrengthAt } from '../runes';
import { RuneDlg } from './rune-dlg';
import { runeGrowths } from './rune-growths';

/** Popup for raising the rank of a rune. A rank raises the maximum level and all effects. */
export class FuwenItemUpDlg extends RuneDlg {
  constructor() {
    super();
    this.frame.title = 'Rune ascend';
    this.foot.text = 'Rank Up';
    this.foot.button.name = 'button_up';
    this.foot.onStep = () => sendRequest(this.foot.button, MsgId.C2S_988, { str: this.id });
  }

  protected override draw(): void {
    const row = runeTable.get(this.id);
    const rune = row && activeRuneLike(row);
    const step = rune && nextRuneStep(rune);
    // Both conditions are needed: the next step has to be a rank, and there has to be a row for
    // that rank.
    const next = rune && rankRowOf(rune, 1);
    // The rank has risen.
    if (!step?.isRank || !next) {
      this.close();
      return;
    }
    const { lv, jie } = rune;
    this.showRune(rune.row, runeStrengthAt(rune.row, rune.jie));
    this.note.text = `Ascends to Rank ${jie + 1}`;
    this.table.heads = { name: 'Ascend Effect', now: `Rank ${jie}`, next: `Rank ${jie + 1}` };
    // The level stays the same on both sides, so the table shows only what the rank adds.
    this.table.growths = runeGrowths(rune.row, rune, { lv, jie: jie + 1 });
    this.foot.step = { goal: 'Cost', costs: [step.price] };
  }
}
