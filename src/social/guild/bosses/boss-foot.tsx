/*
 * Offers what can be done with the chosen boss: fight him, fight him quickly, unlock him in one of
 * two ways, or read why nothing is possible. All buttons exist from the start, and show() switches
 * their visibility by the boss's lock and state. Taps act on the boss stored by the last show(),
 * so it has to run before they mean anything. Quick fights and unlocks report back through onDone,
 * whereas a normal fight closes the guild dialog instead.
 */
import { COST_MONEY_TYPE } from '../../../core/constants/codes';
import { GameUtils } from '../../../core/game-utils';
import { MyUtils } from '../../../core/my-utils';
import { confirmLeavingTeam } from '../../../dungeon/rooms/leave-team';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { offerCurrencyIfShort } from '../../../ui/currencies/sources';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Switch, SwitchName } from '../../../ui/kit/form';
import { Foot } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { PriceTag } from '../../../ui/kit/price-tag';
import { textColor } from '../../../ui/kit/theme';
import { runUnlessAfk } from '../../../ui/messages/run-unless-afk';
import { PopManager } from '../../../ui/popups/pop-manager';
import { GuildManager } from '../guild-manager';
import { hasFallen, isBeaten } from './boss-checks';
import type { BossStatus } from './boss-statuses';

const { muted } = textColor.vellum;

/** Padding of the two unlock buttons, which stand side by side. */
const UNLOCK_BUTTON_PADDING = { paddingLeft: 8, paddingRight: 8 } as const;

const FALLEN_BOSS_QUESTION =
  "This boss has fallen. You only get chests for health bars that you haven't emptied yet this week. Fight anyway?";

const diamondPrice = (cost: number | string) => (
  <PriceTag
    icon="boundGems"
    text={`${cost}`}
    isShort={GameUtils.getOwnerMoney(`${COST_MONEY_TYPE.GOLD_B}`) < Number(cost)}
  />
);

/** Buttons with which a guild boss is challenged or unlocked. */
export class BossFoot extends Column {
  /** Called after an attack, or after the boss was unlocked (`isAttack` false). */
  onDone?: (isAttack: boolean) => void;
  private boss?: BossStatus;
  private readonly quick = make(Switch, {
    name: 'quick',
    // The return value decides whether the switch may change. Turning it off is allowed at once;
    // turning it on is refused here, and the confirmation sets it afterwards, so the switch stays
    // off if the player backs out.
    onBeforeChange: (on) => {
      if (on)
        PopManager.showPop("Quick Challenge uses this week's highest DMG", () => {
          this.quick.on = true;
        });
      return !on;
    },
  });
  private readonly quickLine = make(Row, {
    gap: 12,
    grow: 1,
    justify: 'center',
    children: [
      <SwitchName toggle={this.quick}>
        <Label color={muted} text="Quick" />
      </SwitchName>,
      this.quick,
    ],
  });
  private readonly price = make(Row, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly btnChallenge = make(Button, {
    name: 'btnChallenge',
    text: 'Challenge',
    look: 'primary',
    grow: 1.6,
    onTap: () => this.challengeBoss(),
  });
  private readonly btnFunds = make(Button, {
    name: 'btnFunds',
    text: 'Unlock with Gold',
    grow: 0.85,
    style: UNLOCK_BUTTON_PADDING,
    onTap: (button) => this.unlockBoss(button, 1),
  });
  private readonly btnDiamonds = make(Button, {
    name: 'btnDiamonds',
    text: 'Unlock with Diamonds',
    grow: 1,
    style: UNLOCK_BUTTON_PADDING,
    onTap: (button) => this.unlockBoss(button, 0),
  });
  private readonly fundsPrice = make(Row, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly diamondsPrice = make(Row, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly txtReason = make(Label, {
    name: 'txtReason',
    color: muted,
    align: 'center',
    style: { flexGrow: 1 },
  });

  view = () => {
    this.btnChallenge.children = this.price;
    this.btnFunds.children = this.fundsPrice;
    this.btnDiamonds.children = this.diamondsPrice;
    return <Foot>{[this.quickLine, this.btnChallenge, this.btnFunds, this.btnDiamonds, this.txtReason]}</Foot>;
  };

  show(boss: BossStatus): void {
    // Must run before the new boss is stored, as it compares the two ids. The switch survives an
    // update of the same boss, but the consent given for one boss doesn't carry over to another.
    if (boss.row.id !== this.boss?.row.id || !boss.state.canQuick) this.quick.on = false;
    this.boss = boss;
    const { row, state, lock } = boss;
    // A fallen boss stays open while he has chests: with myAwardStatus 1 and 3 chests left he can
    // be fought, with 0 left he can't.
    const isOpen = lock === undefined && !isBeaten(state);
    this.btnChallenge.visible = isOpen;
    this.quickLine.visible = isOpen && state.canQuick === 1;
    // Only the empty lock shows the unlock buttons; undefined means open, and any other text is a
    // reason that unlocking can't remove here.
    this.btnFunds.visible = this.btnDiamonds.visible = lock === '';
    this.txtReason.visible = !isOpen && lock !== '';
    // A beaten boss has no lock, so he falls through to the sentence about the chests. The empty
    // lock would too, but then the label is hidden.
    this.txtReason.text = lock || 'All chests of this boss are open.';
    // The cost is read from the stored boss, which is why he is assigned further up. A cost of 0
    // shows as free.
    this.price.replaceChildren(this.challengeCost ? diamondPrice(this.challengeCost) : <PriceTag text="Free" />);
    const { money = 0 } = GuildManager.getGuildInfo();
    const funds = `${MyUtils.formatNum2(money)}/${MyUtils.formatNum2(row.cost1)}`;
    this.fundsPrice.replaceChildren(<PriceTag icon="guild" text={funds} isShort={money < row.cost1} />);
    this.diamondsPrice.replaceChildren(diamondPrice(row.cost2));
  }

  private get mapId(): string {
    return this.boss?.row.id ?? '';
  }

  /** Price of the next challenge in diamonds; 0 if it is free. */
  private get challengeCost(): number {
    // Any free challenge left makes the next one free. Otherwise the price comes from the guild
    // constants, and a missing constant counts as 0.
    return this.boss?.state.myFreeCount ? 0 : Number(GuildManager.getGuildConst('bossCostBindGold') ?? 0);
  }

  private challengeBoss(): void {
    // Boss and cost are taken at the moment of the tap, so a confirmation answered later still
    // concerns what the player saw then.
    const { btnChallenge, mapId, challengeCost: cost, boss } = this;
    // The answer may arrive after the player has left the page; then no currency is offered.
    const refused = () => this.node.isShown && offerCurrencyIfShort(COST_MONEY_TYPE.GOLD_B, cost);
    const enter = () => LayerManager.instance?.closeDlg(DialogName.GuildDlg);
    const fight = () =>
      confirmLeavingTeam(() => sendRequest(btnChallenge, MsgId.C2S_209, { str: mapId }, enter, refused));
    // Asks first only if all three hold: the challenge costs diamonds, a boss is set, and he has
    // fallen. A free challenge of a fallen boss starts without the question.
    const isPaidForLittle = cost > 0 && !!boss && hasFallen(boss.state);
    // A quick challenge goes straight to the server. The normal one first passes the AFK check,
    // then the question if needed, then the one about leaving the team.
    if (this.quick.on) sendRequest(btnChallenge, MsgId.C2S_272, { str: mapId }, () => this.countChallenge(), refused);
    else runUnlessAfk(() => (isPaidForLittle ? PopManager.showPop(FALLEN_BOSS_QUESTION, fight) : fight()));
  }

  /** Counts the free challenge at once, so that a second tap sees the price. */
  private countChallenge(): void {
    const { boss } = this;
    // Works on copies, so the status held by the page stays as it was until the next list. The
    // count goes from 1 to 0 and never below. The row id is the same, so the quick switch stays
    // on.
    if (boss) this.show({ ...boss, state: { ...boss.state, myFreeCount: Math.max(0, boss.state.myFreeCount - 1) } });
    this.onDone?.(true);
  }

  private unlockBoss(button: Button, intValue: number): void {
    // An intValue of 1 pays from the guild's funds, 0 with the player's diamonds. Only the latter
    // has a price to compare with his own money.
    const price = intValue ? 0 : (this.boss?.row.cost2 ?? 0);
    const refused = () => this.node.isShown && offerCurrencyIfShort(COST_MONEY_TYPE.GOLD_B, price);
    sendRequest(button, MsgId.C2S_271, { intValue, strValue: this.mapId }, () => this.onDone?.(false), refused);
  }
}
