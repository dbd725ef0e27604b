/*
 * Shows a rune from the bag as it would be once active, and offers to activate or dissolve it.
 * `draw` compares it with the active rune of its kind to find the level and rank it would start
 * with, and asks `whyNotActivatable` whether the button may be used. Activation replaces this
 * popup with the details of the active rune; if it would displace another rune, the player has to
 * agree first.
 */
import { SkillManager } from '../../../combat/skills/skill-manager';
import { ItemIndex } from '../../../core/constants/codes';
import { GlobalData } from '../../../core/record/global-data';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import { getItemColor } from '../../../items/model/item-rows';
import { getItemInfoById } from '../../../items/model/owned-items';
import { priceOf } from '../../../items/widgets/prices';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Button } from '../../../ui/kit/button';
import { PopManager } from '../../../ui/popups/pop-manager';
import { type RuneRow, runeTable } from '../rune-table';
import {
  activeRuneLike,
  isRuneUseful,
  rankRowOf,
  runeClassOf,
  runeQualityNames,
  runeStrengthAt,
  skillNameOf,
} from '../runes';
import { runePoolChoiceTable } from '../summon-tables';
import { dissolveRunes } from './dissolve';
import { RuneDlg } from './rune-dlg';
import { runeGrowths } from './rune-growths';

/** Popup about a rune in the bag: the player activates it for its skill, or dissolves it. */
export class FuwenActivateDlg extends RuneDlg {
  private readonly btnDissolve = make(Button, {
    name: 'button_dissolve',
    text: 'Dissolve',
    grow: 1,
    onTap: () => this.dissolveRune(),
  });

  constructor() {
    super();
    this.frame.title = 'Rune Activation';
    this.foot.beside = this.btnDissolve;
    this.foot.text = 'Activate Rune';
    this.foot.button.name = 'button_activate';
    this.foot.onStep = () => this.activateRune();
  }

  /**
   * Item and skill events also lead here. While the request is running they are ignored; otherwise
   * the absent item would close the popup before the callback does so and opens the details.
   */
  protected override draw(): void {
    // The rune leaves the bag before the answer comes.
    if (this.foot.button.busy) return;
    const row = runeTable.get(this.id);
    const { item } = this;
    // Once the last one is dissolved, the bag has no such item and the popup has nothing left to
    // offer.
    if (!row || !item) {
      this.close();
      return;
    }
    // A better rune takes over the level and the rank of the one that it replaces.
    const stage = (isRuneUseful(row) && activeRuneLike(row)) || { lv: 1, jie: 0 };
    // The strength is that of the rank taken over. If the active rune has level 5 and rank 2, a
    // better one is shown with level 5 and rank 2; without one to replace, it is level 1 and rank
    // 0.
    this.showRune(row, runeStrengthAt(row, stage.jie));
    this.note.text = `In your bag: ${item.count}`;
    this.table.heads = { name: 'Rune Effect', now: `Lv ${stage.lv}` };
    this.table.growths = runeGrowths(row, stage);
    // With an obstacle the foot shows the reason, otherwise the price of one rune of this id.
    const obstacle = whyNotActivatable(row);
    if (obstacle) this.foot.disableStep(obstacle);
    else this.foot.step = { goal: 'Cost', costs: [priceOf(row.id, 1)] };
  }

  private get item() {
    return getItemInfoById(this.id, ItemIndex.runePackage);
  }

  private activateRune(): void {
    const row = runeTable.get(this.id);
    if (!row) return;
    // Shared by both paths below: run at once if nothing is replaced, or as the popup's consent.
    const go = () =>
      sendRequest(this.foot.button, MsgId.C2S_984, { str: row.id }, () => {
        this.close();
        LayerManager.instance?.showDlg(DialogName.FuwenItemInfoDlg, row.id);
      });
    const rival = activeRuneLike(row);
    if (!rival) {
      go();
      return;
    }
    // Each rune becomes a pair of colour and name. Spread into the text, they give old colour, old
    // name, " to ", new colour, new name, so the order must match the placeholders.
    const [before, after] = [rival.row, row].map(
      ({ id, name, quality }) => [getItemColor(id), `${runeQualityNames[quality]} ${name}`] as const,
    );
    PopManager.showPop(StringUtils.formatStr(LanguageConst.fuwenUp, ...before!, ' to ', ...after!), go);
  }

  private dissolveRune(): void {
    const { item } = this;
    if (!item) return;
    // Runes of the player's own class are dissolved one by one, as the others can still raise a rank.
    const isOwn = runeClassOf(this.id) === GlobalData.playerData.vocation;
    // The copy carries the count to dissolve and leaves the bag's own item as it is. Of a stack of
    // 5, an own-class rune gives 1 and a rune of another class gives 5.
    dissolveRunes([{ ...item, count: isOwn ? 1 : item.count }]);
  }
}

/** Why the rune can't be activated for its skill; `undefined` if it can. */
function whyNotActivatable(row: Readonly<RuneRow>): string | undefined {
  // The checks go from the broadest reason to the narrowest, and the first that applies is shown.
  // A rune of another class is thus reported as such, even if its skill is unknown too.
  const vocation = runeClassOf(row.id);
  if (vocation !== GlobalData.playerData.vocation) return `${runePoolChoiceTable.get(vocation)?.name ?? ''} only`;
  if (!SkillManager.checkSKillIsUnlock(row.skill)) return `Learn ${skillNameOf(row)} first`;
  const rival = activeRuneLike(row);
  if (!rival || isRuneUseful(row)) return undefined;
  // Reached only if the active rune is at least as useful. If it has a next rank, this rune is of
  // use for that; otherwise the highest rank is reached.
  return rankRowOf(rival, 1) ? 'Raises the rank of your rune' : 'Your rune already has the highest rank';
}
