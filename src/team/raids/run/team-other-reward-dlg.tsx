import { EventType } from '../../../core/events/event-type';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { makeBossHead } from '../../../dungeon/boss-head';
import { fubenBossTable } from '../../../dungeon/tables';
import { make } from '../../../engine/make';
import { checkItemEnough } from '../../../items/model/owned-items';
import { ItemConsume } from '../../../items/widgets/item-consume';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { raysPath } from '../../../ui/kit/art/rays';
import { ProgressBar } from '../../../ui/kit/bar';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Foot, Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { creatureTable } from '../../../world/things/tables';
import { TeamFubenManager } from '../team-fuben-manager';
import { answerExtraLootOffer } from './extra-loot';
import { currentExtraLootOffer, OFFER_DURATION_MS } from './open-offer';

const PORTRAIT_SIZE = 132;
const CELL_SIZE = 84;
/** Milliseconds before the end of the offer at which the bar turns red. */
const URGENT_MS = 5000;

const goldenLight = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#7A3A1E', '#D98A3A', '#FFE29A') },
  { d: raysPath(width / 2, height / 2, 24, width), fill: '#FFE9B0', alpha: 0.2 },
  { d: circle(width / 2, height / 2, 116), fill: '#FFF1C4', alpha: 0.36 },
];

/** Dialog in which the player can spend a coin for extra loot from a defeated boss. */
export class TeamOtherRewardDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly bosshead = new Row();
  private readonly bossname = make(Label, { name: 'bossname', look: 'motto', color: textColor.ink.text });
  private readonly pro = make(ProgressBar, { name: 'pro', kind: 'energy' });
  private readonly left = make(Label, { look: 'caption', align: 'center', color: textColor.vellum.muted });
  private readonly list = make(GiftCells, {
    name: 'list',
    size: CELL_SIZE,
    justify: 'center',
    wraps: true,
    grow: 1,
  });
  private readonly custome = make(ItemConsume, { name: 'custome', style: {}, isWorded: true });
  private readonly btncancel = make(Button, { name: 'btncancel', text: 'Abandon', grow: 1 });
  private readonly btnuse = make(Button, { name: 'btnuse', text: 'Use', look: 'primary', grow: 1.4 });
  private bossId = '';

  view = () => (
    <Popup
      title="Extra Loot"
      style={{ width: 690 }}
      pageStyle={{ gap: 14, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Box style={{ height: 226 }} justify="center" align="center">
        <Scene makeDrawing={goldenLight} />
        <Column align="center" gap={10}>
          {[this.bosshead, this.bossname]}
        </Column>
      </Box>
      <Column gap={6}>{[this.left, this.pro]}</Column>
      <Column skin="sunk" gap={10} style={{ padding: 14, paddingTop: 10 }}>
        <Label look="heading" align="center" text="You get one of these" />
        <Row justify="center">{this.list}</Row>
      </Column>
      <Label align="center" color={textColor.vellum.muted} text="Spend Lucky Coins for extra loot" />
      <Foot
        line={
          <Row gap={16} justify="center" style={{ height: 56 }}>
            <Label color={textColor.vellum.muted} text="Cost:" />
            {this.custome}
          </Row>
        }
      >
        {[this.btncancel, this.btnuse]}
      </Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.btnuse.onTap = () => answerExtraLootOffer(this.btnuse, this.bossId, true);
    this.btncancel.onTap = () => answerExtraLootOffer(this.btncancel, this.bossId, false);
    this.on.addEvent(EventType.TEAMFB_EWAI_REWARD, () => this.refresh());
    drawnBy(this, () => this.showPayable(), { on: [EventType.ITEM_CHANGE] });
  }

  /** Shows the current offer, also when another boss makes one meanwhile. */
  override refresh(): void {
    const offer = currentExtraLootOffer();
    if (!offer) {
      this.close();
      return;
    }
    const { bossId } = offer;
    this.bossId = bossId;
    this.bosshead.replaceChildren(makeBossHead(bossId, PORTRAIT_SIZE));
    this.bossname.text = creatureTable.get(bossId)?.name ?? '';
    this.list.items = fubenBossTable.get(bossId)?.drops ?? [];
    this.custome.init(TeamFubenManager.XingYunBi, 1);
    this.showPayable();
    this.update();
  }

  /** Shows whether the player has a coin. Without one, the button still works, and the server says why it refuses. */
  private showPayable(): void {
    this.btnuse.look = checkItemEnough(TeamFubenManager.XingYunBi) ? 'primary' : 'disabled';
  }

  /** Updates the time in every frame, so that the bar moves evenly. */
  override update(): void {
    const offer = currentExtraLootOffer();
    if (!offer) {
      this.close();
      return;
    }
    const left = offer.endTime - SvrTimeUtils.svrCurTime;
    this.left.text = `${Math.max(0, Math.ceil(left / 1000))} s left to decide`;
    this.pro.part = left / OFFER_DURATION_MS;
    this.pro.kind = left > URGENT_MS ? 'energy' : 'health';
  }
}
