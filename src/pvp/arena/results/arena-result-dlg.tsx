/*
 * Shows how an arena fight ended, be it a live one or a replay. The containers are created empty,
 * and refresh fills them from a summary of the result, so another result replaces the former
 * content. The figures on the stage may need the sides kept in ArenaPkManager, which is why these
 * have to last until the dialog has drawn. Closing the dialog also ends the fight through
 * preClose.
 */
import { Outcome } from '../../../dungeon/run/results/outcome';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup, TapToClose } from '../../../ui/kit/frame';
import type { PlayerLook } from '../../../ui/model/user-model-comp';
import { makeCell } from '../../../ui/rewards/item-strip';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import { lookOf } from '../../fights/looks';
import type { SideResult } from '../../fights/side-result';
import type { Arena } from '../arenas';
import { summarizeFight } from '../fight-summary';
import { SideCard } from './side-card';

type ArenaResult = Body<'FightResult'> | Body<'CrossFightResult'>;

const DIALOG_WIDTH = 706;
const STAGE_HEIGHT = 340;
const CELL_SIZE = 84;

/** Dialog with the result of an arena fight: the winner, changes in rank and points, and rewards. */
export class ArenaResultDlg extends BaseDialog<ArenaResult> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * Has a fixed height, unlike the cards and rewards below it, which take the height of their
   * content.
   */
  private readonly stage = make(Box, { style: { alignSelf: 'stretch', height: STAGE_HEIGHT } });
  private readonly cards = make(Row, { name: 'rankItem', gap: 12, align: 'stretch', style: { alignSelf: 'stretch' } });
  private readonly rewards = make(Row, { name: 'content', gap: 9, justify: 'center', style: { flexWrap: 'wrap' } });
  /** Button that leads to ways of growing stronger. Shown after a defeat. */
  private readonly btnStronger = make(Button, {
    name: 'btnStronger',
    text: 'Get stronger',
    onTap: () => this.openGetStronger(),
  });

  constructor(private readonly arena: Arena) {
    super();
  }

  view = () => (
    <Column align="center" gap={20}>
      <Popup
        title={this.arena.title}
        onTap={this.onClickCloseBtn}
        style={{ width: DIALOG_WIDTH }}
        pageStyle={{ padding: 24, gap: 16 }}
      >
        {[this.stage, this.cards, this.rewards, this.btnStronger]}
      </Popup>
      <TapToClose />
    </Column>
  );

  override refresh(result?: ArenaResult): void {
    // The replay, if it was one, is over. Without this, the flag set by the log would still be
    // true at the next fight.
    ArenaPkManager.getInstance().lookRiZhi = false;
    // There is nothing to draw without a result, so the dialog closes itself, and the flag above
    // is reset even then.
    if (!result) {
      this.close();
      return;
    }
    const { hasWon, own, rival, itemList } = summarizeFight(result);
    // Both lists are needed twice: as the two sides and, for the one that lost, as the fallen.
    // After a victory these are the rivals, after a defeat the heroes.
    const [heroes, rivals] = [fighterLooks(own), fighterLooks(rival)];
    this.stage.replaceChildren(
      make(Outcome, {
        grow: 1,
        end: hasWon ? 'victory' : 'defeat',
        heroes,
        rivals,
        fallen: hasWon ? rivals : heroes,
      }),
    );
    this.cards.replaceChildren([<SideCard side={own} isOwn />, <SideCard side={rival} />]);
    // An empty row would still take up a gap in the popup, so it is hidden.
    this.rewards.visible = itemList.length > 0;
    this.rewards.replaceChildren(itemList.map((item, i) => makeCell(item, CELL_SIZE, i)));
    this.btnStronger.visible = !hasWon;
  }

  /**
   * Closes this dialog before the next one opens, so that the player doesn't come back to the
   * result.
   */
  private openGetStronger(): void {
    this.close();
    LayerManager.showDlgById(DialogName.BianQiangDlg);
  }

  /** Closes the fight behind this dialog, too. */
  override preClose(): void {
    ArenaPkManager.getInstance().closeFight();
  }
}

/** Looks of a side's fighters. Some results hold only names: the looks come from the fight that was just shown. */
function fighterLooks({ fighters }: SideResult): PlayerLook[] {
  // The sides may be unset, which gives an empty list and leaves only the looks in the result
  // itself.
  const known = (ArenaPkManager.getInstance().sides ?? []).flatMap((side) => side.fighters);
  return fighters.flatMap((fighter) => {
    // Prefers the look in the result, then that of a fighter with the same name. Without a match,
    // lookOf gets an empty object and so finds no look.
    const look = lookOf(fighter) ?? lookOf(known.find(({ name }) => name === fighter.name) ?? {});
    // A fighter without a look is left out, so the stage can show fewer figures than the cards
    // list.
    return look ? [look] : [];
  });
}
