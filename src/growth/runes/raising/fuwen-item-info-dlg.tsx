/*
 * Shows an active rune with its level, rank and effects, and lets the player switch it on or off
 * and raise it. The requests have no callbacks: item and skill events redraw the popup, and `draw`
 * compares the rune with the one from the last drawing to notice a rise. The next step is either a
 * level, paid here, or a rank, for which another popup opens.
 */
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Button } from '../../../ui/kit/button';
import { RedPointManager } from '../../../ui/red-dots/red-point-manager';
import { runeTable } from '../rune-table';
import { activeRuneLike, enabledRuneOf, isRuneEnabled, nextRuneStep, type OwnRune, runeStrengthAt } from '../runes';
import { RuneDlg } from './rune-dlg';
import { runeGrowths } from './rune-growths';

/** Popup about an active rune: the player enables it here, and raises its level. */
export class FuwenItemInfoDlg extends RuneDlg {
  private readonly btnEnable = make(Button, { name: 'button_enable', grow: 1, onTap: () => this.enableRune() });

  constructor() {
    super();
    this.frame.title = 'Details';
    this.foot.beside = this.btnEnable;
    this.foot.button.name = 'button_upgrade';
    this.foot.onStep = () => this.requestUpgrade();
  }

  /** Rune at the last redraw. */
  private runeBefore?: OwnRune;

  override refresh(id?: string): void {
    // Cleared before the base class draws. Otherwise, opening a rune of level 5 after one of level
    // 4 would be celebrated as a rise.
    this.runeBefore = undefined;
    super.refresh(id);
  }

  /** Active rune. A better one may have replaced the rune with which the popup was opened. */
  private get rune(): OwnRune | undefined {
    // The result may have another id than the popup. The requests below therefore send `rune.id`
    // and not `this.id`.
    const row = runeTable.get(this.id);
    return row && activeRuneLike(row);
  }

  protected override draw(): void {
    const { rune } = this;
    if (!rune) {
      this.close();
      return;
    }
    const { row, lv, jie } = rune;
    // There are three cases: a level with a price, a rank, or no further step. The heading and the
    // growths of the next level are filled only in the first.
    const step = nextRuneStep(rune);
    this.showRune(row, runeStrengthAt(rune.row, rune.jie));
    this.note.text = [`Lv ${lv}`, rankText(rune), ...(isRuneEnabled(rune) ? ['Enabled'] : [])].join(' · ');
    this.table.heads = {
      name: 'Rune Modifiers',
      now: `Lv ${lv}`,
      next: step && !step.isRank ? `Lv ${lv + 1}` : undefined,
    };
    this.table.growths = runeGrowths(row, rune, step?.isRank ? undefined : step && { lv: lv + 1, jie });
    this.btnEnable.text = isRuneEnabled(rune) ? 'Unequip' : 'Enable';
    // The dot stays as long as no rune is enabled for this skill, whichever rune the popup shows.
    RedPointManager.showOrHideRed(this.btnEnable, !enabledRuneOf(row.skill));
    this.foot.text = step?.isRank ? 'Rank Up' : 'Upgrade';
    if (step?.isRank) this.foot.step = { goal: 'Rank up first', costs: [] };
    else this.foot.step = { goal: 'Next level', costs: step && [step.price] };
    // The earlier rune is taken out before the current one replaces it. The first drawing has none
    // and plays nothing; a later one going from level 4 to 5 does.
    const { runeBefore: before } = this;
    this.runeBefore = rune;
    if (before && (lv > before.lv || jie > before.jie)) this.celebrateStep();
  }

  private enableRune(): void {
    const { rune } = this;
    if (!rune) return;
    // The value is the wanted state: 1 enables the rune, 0 turns an enabled one off.
    sendRequest(this.btnEnable, MsgId.C2S_985, { intValue: isRuneEnabled(rune) ? 0 : 1, strValue: rune.id });
  }

  private requestUpgrade(): void {
    const { rune } = this;
    if (!rune) return;
    if (nextRuneStep(rune)?.isRank) LayerManager.instance?.showDlg(DialogName.FuwenItemUpDlg, rune.id);
    else sendRequest(this.foot.button, MsgId.C2S_986, { str: rune.id });
  }
}

/** Rank of a rune, with the percentage that the rank adds to its effects. */
function rankText({ row, jie }: OwnRune): string {
  // Rounding removes the error of the subtraction: a strength of 1.2 gives 19.999… and is shown as
  // 20%. A strength of 1 gives 0, and the bracket is left out.
  const more = Math.round((runeStrengthAt(row, jie) - 1) * 100);
  return more ? `Rank ${jie} (effects +${more}%)` : `Rank ${jie}`;
}
