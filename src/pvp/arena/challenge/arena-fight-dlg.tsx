/*
 * Shows the player's numbers, a ring of opponents and the prizes of one arena, and starts fights
 * from there. `refresh` first fills the dialog from the arena's stored state; opponents are then
 * either given or requested, and both ways end in `showOpponents`, which also writes the newer
 * rank and score back to that state. Attempts and price are redrawn separately by `draw`, whenever
 * the status changes. What differs between the arenas comes mostly from the `Arena` entry passed
 * to the constructor.
 */
import { COST_MONEY_TYPE } from '../../../core/constants/codes';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { StringUtils } from '../../../core/string-utils';
import { ConfigManager } from '../../../core/tables/config-manager';
import { LanguageConst } from '../../../core/texts/language-const';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { touches } from '../../../engine/game';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { type RequestSender, sendRequest } from '../../../net/send-request';
import { ownedAmount } from '../../../ui/currencies/currencies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, fillParent, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Checkbox } from '../../../ui/kit/form';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { Pips } from '../../../ui/kit/pips';
import { PriceTag } from '../../../ui/kit/price-tag';
import { StepButton } from '../../../ui/kit/step-button';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import { type Entrant, singleEntrants, teamEntrants } from '../../fights/entrants';
import type { Arena } from '../arenas';
import { PrizeLine } from '../rewards/prize-line';
import { OwnNumbers } from './own-numbers';
import { RivalRing } from './ring';

/**
 * Answers of the local and the cross-server arena. `showOpponents` tells them apart by the field
 * `zhanliSum`, which marks the answer with teams.
 */
type OpponentList = Body<'ArenaRankInfo'> | Body<'CrossArenaRankInfo'>;

const CHALLENGE_COOLDOWN_MS = 1000;

const ownPower = (): number => GlobalData.playerData.getNetNumber(NET_ATT.net_zhanli);

const arenaConstant = (key: string): number => Number(ConfigManager.getJingjiConstVal(key));

/** Dialog in which the player chooses an arena opponent, with his remaining attempts and the week's reward. */
export class ArenaFightDlg extends BaseDialog<OpponentList | undefined> {
  /**
   * Created in the constructor, like `prizes`, because it depends on the arena.
   */
  private readonly standing: OwnNumbers;
  private readonly ring = make(RivalRing, {
    name: 'rankList',
    onChallenge: (button: Button, rival: Entrant) => this.challenge(button, rival),
  });
  private readonly prizes: PrizeLine;
  private readonly attempts = make(Label, { name: 'txt_tz', look: 'heavy' });
  private readonly pips = new Pips();
  private readonly price = make(Row, { name: 'Icost', style: fillParent });
  private readonly raid = make(Checkbox, {
    name: 'tog',
    text: 'Raid',
    style: { height: 50, marginHorizontal: 6 },
    onChange: (isOn: boolean) => this.onToggleEvent(isOn),
  });
  private readonly maxAttempts = arenaConstant('tiaoZhanMax');
  private readonly refreshUserCount = arenaConstant('refreshTzUser');
  /** Server time in milliseconds until which no other fight is requested. */
  private cdTime = 0;
  /**
   * Whether the player was signed up at the last `refresh`. The status listener compares it with
   * the present state to notice that a sign-up has ended.
   */
  private isSignedUp = false;

  constructor(private readonly arena: Arena) {
    super();
    this.standing = new OwnNumbers(arena.team > 1 ? 'Team power' : 'Power');
    this.prizes = new PrizeLine(arena);
  }

  view = () => (
    <DialogFrame title="Challenge" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14, paddingBottom: 24 }}>
      {[this.standing, this.ring, this.prizes]}
      <Row gap={14} style={{ height: 84, marginTop: 8 }}>
        <Column gap={6} grow={1}>
          {[this.attempts, this.pips]}
        </Column>
        <StepButton name="btnadd" sign="plus" onTap={() => this.buyAttempts()} />
        <Column align="center">
          {this.raid}
          <Label look="small" color={textColor.vellum.muted} text="Skips the fight" />
        </Column>
        <Button
          name="btn_refresh"
          text="Refresh"
          style={{ width: 196 }}
          onTap={(button) => this.refreshOpponents(button)}
        >
          {this.price}
        </Button>
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // `draw` compares the player's coins with the refresh price, so it has to follow the money as
    // well as the status.
    drawnBy(this, () => this.draw(), { on: [this.arena.changes.status], money: true });
    // Closes the dialog when the player's sign-up has ended with the week: he has to sign up again to challenge others.
    this.on.addEvent(this.arena.changes.status, () => {
      // Without `isSignedUp`, a dialog opened by a player who hadn't signed up would close at the
      // next status event.
      if (this.isSignedUp && this.arena.state().isBaoMing !== 1) this.close();
    });
    // Requests the opponents again: they may have changed, or the answer may have been lost with the connection.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.requestOpponents(this, 0));
  }

  /** Shows the given opponents, or requests them. */
  override refresh(rivals?: OpponentList): void {
    const { challengeStatus, isBaoMing, myRank: rank, myScore: score } = this.arena.state();
    this.isSignedUp = isBaoMing === 1;
    this.raid.on = challengeStatus;
    // The power of a team is known only from the answer with the opponents, so 0 stands here until
    // `showOpponents` replaces it. In the local arena the player's own power is at hand.
    this.standing.own = { rank, score, power: this.arena.team > 1 ? 0 : ownPower() };
    this.prizes.rank = rank;
    this.draw();
    if (rivals) this.showOpponents(rivals);
    else this.requestOpponents(this, 0);
  }

  private draw(): void {
    const { challengeCount } = this.arena.state();
    this.attempts.text = `Attempt: ${challengeCount} / ${this.maxAttempts}`;
    this.pips.show(challengeCount, this.maxAttempts);
    // Having exactly the price is enough: at a price of 20, the tag is marked as short with 19
    // coins but not with 20.
    const isShort = ownedAmount(COST_MONEY_TYPE.MONEY_B) < this.refreshUserCount;
    this.price.replaceChildren(<PriceTag icon="boundCoins" text={`${this.refreshUserCount}`} isShort={isShort} />);
  }

  /** Requests opponents. `isNew` 1: pays for other ones. */
  private requestOpponents(asker: RequestSender, isNew: 0 | 1, done?: () => void): void {
    // `done` runs after `showOpponents`, so it can rely on the new opponents being shown. The
    // asker is the tapped button for a paid refresh, and the dialog itself for requests that no
    // tap has started.
    sendRequest(asker, this.arena.asks.opponents, { it1: isNew, it2: 0 }, (answer) => {
      this.showOpponents(answer);
      done?.();
    });
  }

  /** Pays for other opponents. Taps right after they appear are ignored: they were aimed at the old ones. */
  private refreshOpponents(button: Button): void {
    this.requestOpponents(button, 1, () => touches.ignoreTapsOn(button.node));
  }

  private showOpponents(answer: OpponentList): void {
    const { myRank: rank, myScore: score } = answer;
    // Only the team answer brings a power of its own. For the local arena it is read from the
    // player's data, so that `own` has the same shape in both cases.
    const isTeam = 'zhanliSum' in answer;
    const power = isTeam ? answer.zhanliSum : ownPower();
    const own = { rank, score, power };
    // Keeps the state up to date for code that doesn't see this answer: `onToggleEvent` checks
    // `myScore`, and the next `refresh` starts from both values.
    Object.assign(this.arena.state(), { myRank: rank, myScore: score });
    this.standing.own = own;
    this.prizes.rank = rank;
    this.ring.show(isTeam ? teamEntrants(answer) : singleEntrants(answer), own);
  }

  private challenge(button: Button, rival: Entrant): void {
    const now = SvrTimeUtils.svrCurTime;
    // A tap at 5000 sets `cdTime` to 6000, so another one at 6000 is dropped and one at 6001 goes
    // through. The time is set before the request is sent, so the pause also applies after a
    // refusal.
    if (now <= this.cdTime) return;
    this.cdTime = now + CHALLENGE_COOLDOWN_MS;
    // An id left from watching a fight again would mark the next one as a replay. It is cleared
    // before the request, so that it is already empty when the answer comes.
    this.arena.state().huifangId = '';
    ArenaPkManager.getInstance().lookRiZhi = false;
    // Challenges an opponent, or offers more attempts when none are left.
    this.arena.challenge(button, rival, () => {
      // Read when the refusal arrives and not at the tap, as the counts may have changed in
      // between. If attempts are left, or none can be bought, no purchase is offered.
      const { challengeCount, canBuyCount } = this.arena.state();
      if (challengeCount <= 0 && canBuyCount > 0) this.buyAttempts();
    });
  }

  private buyAttempts(): void {
    const { challengeCount, canBuyCount } = this.arena.state();
    // Full attempts are checked first, so a player who has also used up his purchases is told
    // about the attempts.
    if (challengeCount >= this.maxAttempts) MsgManager.showErrorText('Attempt Full');
    else if (canBuyCount <= 0) MsgManager.showErrorText('Daily purchase limit reached');
    else LayerManager.showDlgById(DialogName.ArenaBuyCountDlg, this.arena.type || undefined);
  }

  /** Switches skipping fights on or off. The player needs enough points for it. */
  private onToggleEvent(isOn: boolean): void {
    const state = this.arena.state();
    // Kept as text for the message and converted only for the comparison. A score equal to the
    // number is enough.
    const needed = ConfigManager.getJingjiConstVal('kuaisuTiaozhan');
    const isOpen = state.myScore >= Number(needed);
    // Stored in the arena's state and not in the dialog, so that `refresh` can restore the
    // checkbox from it when the dialog is opened again.
    state.challengeStatus = isOn && isOpen;
    if (isOpen) return;
    MsgManager.showText(StringUtils.formatStr(LanguageConst.arenaUnLockTip, needed));
    // The tap has already switched the checkbox, so it is set back to match the stored `false`.
    this.raid.on = false;
  }
}
