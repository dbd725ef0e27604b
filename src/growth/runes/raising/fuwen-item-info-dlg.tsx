import { make } from '../../../engine/make';
import { ask } from '../../../net/ask';
import { MsgId } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Button } from '../../../ui/kit/button';
import { RedPointManager } from '../../../ui/red-dots/red-point-manager';
import { runeTable } from '../rune-table';
import { enabledRuneOf, isEnabled, nextStep, type OwnRune, rateAt, rivalOf } from '../runes';
import { RuneDlg } from './rune-dlg';
import { growthsOf } from './rune-growths';

/** An active rune: it is enabled here, and raised level by level. */
export class FuwenItemInfoDlg extends RuneDlg {
  private readonly btnEnable = make(Button, { name: 'button_enable', grow: 1, onTap: () => this.enable() });

  constructor() {
    super();
    this.frame.title = 'Details';
    this.foot.beside = this.btnEnable;
    this.foot.button.name = 'button_upgrade';
    this.foot.onStep = () => this.raise();
  }

  /** As it was drawn last. */
  private before?: OwnRune;

  override refresh(id?: string): void {
    this.before = undefined;
    super.refresh(id);
  }

  /** A better one may have taken its place meanwhile. */
  private get rune(): OwnRune | undefined {
    const row = runeTable.get(this.id);
    return row && rivalOf(row);
  }

  protected override draw(): void {
    const { rune } = this;
    if (!rune) {
      this.close();
      return;
    }
    const { row, lv, jie } = rune;
    const step = nextStep(rune);
    this.describe(row, rateAt(rune.row, rune.jie));
    this.note.text = [`Lv ${lv}`, tellRank(rune), ...(isEnabled(rune) ? ['Enabled'] : [])].join(' · ');
    this.table.heads = {
      name: 'Rune Modifiers',
      now: `Lv ${lv}`,
      next: step && !step.isRank ? `Lv ${lv + 1}` : undefined,
    };
    this.table.growths = growthsOf(row, rune, step?.isRank ? undefined : step && { lv: lv + 1, jie });
    this.btnEnable.text = isEnabled(rune) ? 'Unequip' : 'Enable';
    RedPointManager.showOrHideRed(this.btnEnable, !enabledRuneOf(row.skill));
    this.foot.text = step?.isRank ? 'Rank Up' : 'Upgrade';
    if (step?.isRank) this.foot.step = { goal: 'Rank up first', costs: [] };
    else this.foot.step = { goal: 'Next level', costs: step && [step.price] };
    const { before } = this;
    this.before = rune;
    if (before && (lv > before.lv || jie > before.jie)) this.celebrate();
  }

  private enable(): void {
    const { rune } = this;
    if (!rune) return;
    ask(this.btnEnable, MsgId.C2S_985, { intValue: isEnabled(rune) ? 0 : 1, strValue: rune.id });
  }

  private raise(): void {
    const { rune } = this;
    if (!rune) return;
    if (nextStep(rune)?.isRank) LayerManager.instance?.showDlg(DialogName.FuwenItemUpDlg, rune.id);
    else ask(this.foot.button, MsgId.C2S_986, { str: rune.id });
  }
}

/** With what it adds to all that the rune does. */
function tellRank({ row, jie }: OwnRune): string {
  const more = Math.round((rateAt(row, jie) - 1) * 100);
  return more ? `Rank ${jie} (+${more}%)` : `Rank ${jie}`;
}
