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
import type { FoughtSide } from '../../fights/fought';
import { lookOf } from '../../fights/looks';
import type { Arena } from '../arenas';
import { foughtOf } from '../fought';
import { SideCard } from './side-card';

type Result = Body<'FightResult'> | Body<'CrossFightResult'>;

const WIDTH = 706;
const STAGE = 340;
const CELL = 84;

/** Who has won in the ring, and what it has brought. */
export class ArenaResultDlg extends BaseDialog<Result> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly stage = make(Box, { style: { alignSelf: 'stretch', height: STAGE } });
  private readonly cards = make(Row, { name: 'rankItem', gap: 12, align: 'stretch', style: { alignSelf: 'stretch' } });
  private readonly rewards = make(Row, { name: 'content', gap: 9, justify: 'center', style: { flexWrap: 'wrap' } });
  /** For whoever has lost. */
  private readonly btnStronger = make(Button, { name: 'btnStronger', text: 'Get stronger', onTap: () => this.grow() });

  constructor(private readonly arena: Arena) {
    super();
  }

  view = () => (
    <Column align="center" gap={20}>
      <Popup
        title={this.arena.title}
        onTap={this.onClickCloseBtn}
        style={{ width: WIDTH }}
        pageStyle={{ padding: 24, gap: 16 }}
      >
        {[this.stage, this.cards, this.rewards, this.btnStronger]}
      </Popup>
      <TapToClose />
    </Column>
  );

  override refresh(result?: Result): void {
    ArenaPkManager.getInstance().lookRiZhi = false;
    if (!result) {
      this.close();
      return;
    }
    const { hasWon, own, rival, itemList } = foughtOf(result);
    const [heroes, rivals] = [looksOf(own), looksOf(rival)];
    this.stage.refill(
      make(Outcome, {
        grow: 1,
        end: hasWon ? 'victory' : 'defeat',
        heroes,
        rivals,
        fallen: hasWon ? rivals : heroes,
      }),
    );
    this.cards.refill([<SideCard side={own} isOwn />, <SideCard side={rival} />]);
    this.rewards.visible = itemList.length > 0;
    this.rewards.refill(itemList.map((item, i) => makeCell(item, CELL, i)));
    this.btnStronger.visible = !hasWon;
  }

  private grow(): void {
    this.close();
    LayerManager.showDlgById(DialogName.BianQiangDlg);
  }

  /** The fight behind it goes too. */
  override preClose(): void {
    ArenaPkManager.getInstance().close();
  }
}

/** Of some the result tells no more than the name: they have just stood in the ring. */
function looksOf({ fighters }: FoughtSide): PlayerLook[] {
  const known = (ArenaPkManager.getInstance().sides ?? []).flatMap((side) => side.fighters);
  return fighters.flatMap((fighter) => {
    const look = lookOf(fighter) ?? lookOf(known.find(({ name }) => name === fighter.name) ?? {});
    return look ? [look] : [];
  });
}
