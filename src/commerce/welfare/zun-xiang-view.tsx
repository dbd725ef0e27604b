/*
 * Shows a row of privilege cards, the details of the chosen one, and a button to buy it. The index
 * of the chosen card is the view's own state; opening the tab or tapping a card sets it and calls
 * showChosen, which rebuilds cards and details from the tables and VipManager. Claiming the daily
 * diamonds doesn't touch the view directly: VipManager stores the new state and emits an event, on
 * which the view is drawn again.
 */
import { FAKE_ITEM } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { type PremiumRow, premiumTable, rechargeTable } from '../../core/tables/packs';
import { LanguageConst } from '../../core/texts/language-const';
import { timeUntilReset } from '../../core/time/periods';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { MsgId } from '../../net/message-proto';
import { BaseView } from '../../ui/dialogs/base-view';
import { duskBackground } from '../../ui/kit/art/dusk';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Chip } from '../../ui/kit/chip';
import { Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { addScrollMarks } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { RechargeManager } from '../purchase/recharge-manager';
import { perkTable } from './tables';
import VipManager, { BOUND_DIAMONDS, VipIds, VipState } from './vip-manager';
import '../../ui/rewards/skins';

/**
 * The id is the key into both premiumTable and VipManager, so it has to come from VipIds.
 */
interface PrivilegeInfo {
  id: number;
  icon: IconName;
  sky: ReturnType<typeof duskBackground>;
  dot: RedPoint;
}

/**
 * The order matters to callers, since refresh takes an index into this list. The skies are made
 * once, here, and used again at each redraw.
 */
const privilegeCards: readonly PrivilegeInfo[] = [
  { id: VipIds.YinyiVIP, icon: 'gifts', sky: duskBackground(2), dot: RedPointId.zunxiangYinyi },
  { id: VipIds.DulangVIP, icon: 'trials', sky: duskBackground(4), dot: RedPointId.zunxiangDulang },
  { id: VipIds.BaiyinVIP, icon: 'gate', sky: duskBackground(5), dot: RedPointId.zunxiangBaiyin },
];

const CARD_HEIGHT = 310;
const PICTURE_SIZE = 150;
/** Offset in pixels of the frame around the chosen card. */
const FRAME_OFFSET = -8;
const { muted, good } = textColor.vellum;

const manager = () => VipManager.getInstance();

/**
 * Keeps no state of its own: each redraw makes new cards, which ask the manager whether their
 * privilege is active. The selection frame comes after the picture and the name so that it lies on
 * top of them.
 */
const PrivilegeCard = ({ card, isChosen, onTap }: { card: PrivilegeInfo; isChosen: boolean; onTap: () => void }) => {
  const { id, icon, sky, dot } = card;
  const name = premiumTable.get(id)?.name ?? '';
  return (
    <Column
      name={name}
      grow={1}
      align="center"
      style={{ height: CARD_HEIGHT, paddingTop: 46 }}
      onTap={onTap}
      isSelected={isChosen}
    >
      <Scene makeDrawing={sky} />
      <Icon icon={icon} size={PICTURE_SIZE} />
      <Label look="motto" color={textColor.ink.text} text={name} style={{ marginTop: 28 }} fit />
      {manager().isActive(id) && <Icon icon="done" size={44} style={{ position: 'absolute', left: 12, top: 12 }} />}
      {isChosen && (
        <Box
          skin="selection"
          style={{
            position: 'absolute',
            left: FRAME_OFFSET,
            right: FRAME_OFFSET,
            top: FRAME_OFFSET,
            bottom: FRAME_OFFSET,
          }}
        />
      )}
      {make(RedPointComp, { redPointIdList: [dot] })}
    </Column>
  );
};

function makeCountdown(end: number): TimerComp {
  const timer = make(TimerComp, { name: 'txtTimeShow', look: 'caption' });
  // Filling the placeholder of the text with '{0}' leaves a placeholder in the result, where the
  // timer can put the time left.
  timer.init(StringUtils.formatStr(LanguageConst.zunXiangTimeTxt, '{0}'), 'Ended', TimeDisplay.DISPLAY_SPECIAL_1);
  // Both values are server times in milliseconds, so the clock of the device plays no part. An end
  // one hour away gives 3600000.
  timer.startTimer(end - SvrTimeUtils.svrCurTime);
  return timer;
}

/** Tab of the welfare dialog with three privileges: what the chosen one brings, how long it lasts, and its price. */
export class ZunXiangView extends BaseView<number> {
  private chosen = 0;
  private readonly cards = make(Row, { gap: 14 });
  private readonly about = make(Column, { gap: 10 });
  private readonly buyBtn = make(Button, {
    name: 'buyBtn',
    look: 'primary',
    grow: 1,
    // showChosen makes the button inactive once the privilege is active; a tap then gets this text
    // instead of a second purchase.
    onRefuse: () => MsgManager.showText('Activated'),
    // Reads the row at the time of the tap, so one button serves whichever card is chosen.
    onTap: (button) => this.row && RechargeManager.sendRechargeById(this.row.rechargeId, null, button),
  });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 18 };
    // The margin of -8 and the padding of 8 cancel out: the content keeps its place, while the
    // scroll area gains 8 pixels on each side.
    const scroller = make(ScrollView, {
      style: { flexGrow: 1, flexBasis: 0, margin: -8 },
      contentStyle: { flexDirection: 'column', padding: 8 },
      children: this.about,
    });
    addScrollMarks(scroller, 'page');
    return [this.cards, scroller, <Foot>{this.buyBtn}</Foot>];
  };

  override onLoad(): void {
    // Despite its name, the event isn't limited to one privilege: VipManager.handleState emits it
    // for whatever id it gets. S2C_4 brings the whole list anew.
    drawnBy(this, () => this.showChosen(), { on: [EventType.FUBEN_DULANG_TEQUAN, MsgId.S2C_4] });
  }

  override refresh(chosen = 0): void {
    // An index without a card, such as 3, falls back to the first card. The getter below relies on
    // this, since it doesn't check the index.
    this.chosen = privilegeCards[chosen] ? chosen : 0;
    this.showChosen();
  }

  private get row(): Readonly<PremiumRow> | undefined {
    // Undefined if the table has no such privilege; showChosen then leaves the view as it was, and
    // the buy button does nothing.
    return premiumTable.get(privilegeCards[this.chosen]!.id);
  }

  private choosePrivilege(chosen: number): void {
    this.chosen = chosen;
    this.showChosen();
  }

  private showChosen(): void {
    const { row } = this;
    if (!row) return;
    const id = Number(row.id);
    const isActive = manager().isActive(id);
    const price = rechargeTable.get(row.rechargeId)?.rmb ?? 0;
    const end = manager().endTimeOf(id);
    // All cards are made again, because the old and the new choice both change their frame, and a
    // check mark may have been added.
    this.cards.replaceChildren(
      privilegeCards.map((card, i) => (
        <PrivilegeCard card={card} isChosen={i === this.chosen} onTap={() => this.choosePrivilege(i)} />
      )),
    );
    this.buyBtn.text = isActive ? 'Activated' : `Unlock now for ${ConfigManager.replaceHaiWaiPrice(price)}`;
    this.buyBtn.active = !isActive;
    // Entries whose condition fails are false instead of an element. The diamonds for buying are
    // listed just while the privilege isn't active, but the daily ones stay, since they are
    // claimed while it is. A countdown needs an active privilege with an end; otherwise the
    // duration is shown, so 30 days gives "Last for 30 days" and 0 gives "Permanent".
    this.about.replaceChildren([
      <Row gap={12} style={{ height: 44 }}>
        <Label look="heading" text={row.name} />
        <Chip text={isActive ? 'Activated' : 'Purchase to Activate'} green={isActive} />
        <Row grow={1} justify="flex-end">
          {isActive && end ? (
            makeCountdown(end)
          ) : (
            <Label
              look="caption"
              color={muted}
              text={`Duration: ${row.days ? `Last for ${row.days} days` : 'Permanent'}`}
            />
          )}
        </Row>
      </Row>,
      <Label look="small" color={muted} text="Server-share VIP privileges" />,
      ...perkTable
        .all()
        .filter(({ type }) => type === id)
        .map(({ icon, desc, note }) => <Perk picture={icon} text={desc} note={note} />),
      !isActive && row.gold > 0 && (
        <Perk
          picture={GameUtils.getMoneyImg(FAKE_ITEM.GOLD)}
          text={`${row.gold} diamonds`}
          note="Right after you buy"
        />
      ),
      row.daily > 0 && this.makeDailyDiamonds(id, row.daily, row.days ? `For ${row.days} days` : 'For good'),
    ]);
  }

  /**
   * Makes the row of daily diamonds for one of three states: DUE offers the claim button, ACTIVE
   * shows a check mark, and NONE just tells the duration.
   */
  private makeDailyDiamonds(id: number, daily: number, duration: string) {
    const state = manager().getVipStatus(id);
    const isDue = state === VipState.DUE;
    const end = manager().endTimeOf(id);
    // True if the privilege ends no later than the next daily reset. With 5 hours until the reset,
    // an end in 3 hours gives true and one in 30 hours gives false. An end of 0 means that it
    // lasts for good and would pass the second test, hence the first.
    const isLastDay = end > 0 && end <= SvrTimeUtils.svrCurTime + timeUntilReset('day');
    // Matters only in the state ACTIVE: after today's claim, the last day has no further diamonds
    // to promise.
    const had = isLastDay ? 'All claimed' : 'More tomorrow';
    return (
      <Perk
        picture={GameUtils.getMoneyImg(BOUND_DIAMONDS)}
        text={`${daily} bound diamonds a day`}
        note={isDue ? 'Ready to claim' : state === VipState.ACTIVE ? had : duration}
        isDue={isDue}
      >
        {isDue && (
          <Button
            name="btnDaily"
            text="Claim"
            look="primary"
            size="small"
            style={{ width: 130 }}
            onTap={(button) => manager().claimDaily(id, button)}
          />
        )}
        {state === VipState.ACTIVE && <Icon icon="done" size={40} />}
      </Perk>
    );
  }
}

interface PerkProps {
  picture: string;
  text: string;
  note: string;
  isDue?: boolean;
  children?: Child;
}

/**
 * Row shared by the advantages from the table and both kinds of diamonds. The column of texts
 * grows, which pushes the children, such as a button or a check mark, to the right edge.
 */
const Perk = ({ picture, text, note, isDue = false, children }: PerkProps) => (
  <Row
    skin={isDue ? 'cardReady' : 'card'}
    gap={16}
    style={{ height: 100, paddingLeft: 18, paddingRight: 18, paddingBottom: 4 }}
  >
    <Image frame={picture} style={{ width: 54, height: 54 }} />
    <Column gap={5} grow={1}>
      <Label look="heavy" text={text} />
      <Label look="small" color={isDue ? good : muted} text={note} />
    </Column>
    {children}
  </Row>
);
