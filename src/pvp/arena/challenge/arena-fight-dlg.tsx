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
import { type Asker, ask } from '../../../net/ask';
import type { Body } from '../../../net/bodies';
import { amountOf } from '../../../ui/currencies/currencies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row, whole } from '../../../ui/kit/box';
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
import { type Entrant, entrantsOf, teamsOf } from '../../fights/entrants';
import type { Arena } from '../arenas';
import { PrizeLine } from '../rewards/prize-line';
import { RivalRing } from './ring';
import { Standing } from './standing';

type Rivals = Body<'ArenaRankInfo'> | Body<'CrossArenaRankInfo'>;

/** Milliseconds until another fight can be asked for. */
const PAUSE = 1000;

const ownPower = (): number => GlobalData.playerData.getNetNumber(NET_ATT.net_zhanli);

const constant = (key: string): number => Number(ConfigManager.getJingjiConstVal(key));

/** Whom to challenge: who is weaker, who brings more, and how often he may still. */
export class ArenaFightDlg extends BaseDialog<Rivals | undefined> {
  private readonly standing = new Standing();
  private readonly ring = make(RivalRing, {
    name: 'rankList',
    onChallenge: (button: Button, rival: Entrant) => this.challenge(button, rival),
  });
  private readonly prizes: PrizeLine;
  private readonly attempts = make(Label, { name: 'txt_tz', look: 'heavy' });
  private readonly pips = new Pips();
  private readonly price = make(Row, { name: 'Icost', style: whole });
  private readonly raid = make(Checkbox, {
    name: 'tog',
    text: 'Raid',
    style: { height: 50, marginHorizontal: 6 },
    onChange: (isOn: boolean) => this.onToggleEvent(isOn),
  });
  private readonly most = constant('tiaoZhanMax');
  private readonly refreshUserCount = constant('refreshTzUser');
  /** Until then no other fight is asked for. */
  private cdTime = 0;
  private isSignedUp = false;

  constructor(private readonly arena: Arena) {
    super();
    this.prizes = new PrizeLine(arena);
  }

  view = () => (
    <DialogFrame title="Challenge" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14, paddingBottom: 24 }}>
      {[this.standing, this.ring, this.prizes]}
      <Row gap={14} style={{ height: 84, marginTop: 8 }}>
        <Column gap={6} grow={1}>
          {[this.attempts, this.pips]}
        </Column>
        <StepButton name="btnadd" sign="plus" onTap={() => this.buy()} />
        <Column align="center">
          {this.raid}
          <Label look="small" color={textColor.vellum.muted} text="Skips the fight" />
        </Column>
        <Button name="btn_refresh" text="Refresh" style={{ width: 196 }} onTap={(button) => this.others(button)}>
          {this.price}
        </Button>
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.draw(), { on: [this.arena.changes.status], money: true });
    // With the week his signing up ends, and nobody waits for him any more.
    this.on.addEvent(this.arena.changes.status, () => {
      if (this.isSignedUp && this.arena.state().isBaoMing !== 1) this.close();
    });
    // The opponents may have been lost on their way, or be others by now.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.list(this, 0));
  }

  /** Whoever knows the opponents tells them. */
  override refresh(rivals?: Rivals): void {
    const { challengeStatus, isBaoMing, myRank: rank, myScore: score } = this.arena.state();
    this.isSignedUp = isBaoMing === 1;
    this.raid.on = challengeStatus;
    this.standing.own = { rank, score, power: this.arena.team > 1 ? 0 : ownPower() };
    this.prizes.rank = rank;
    this.draw();
    if (rivals) this.meet(rivals);
    else this.list(this, 0);
  }

  private draw(): void {
    const { challengeCount } = this.arena.state();
    this.attempts.text = `Attempt: ${challengeCount} / ${this.most}`;
    this.pips.show(challengeCount, this.most);
    const isShort = amountOf(COST_MONEY_TYPE.MONEY_B) < this.refreshUserCount;
    this.price.refill(<PriceTag icon="boundCoins" text={`${this.refreshUserCount}`} isShort={isShort} />);
  }

  /** `isNew` 1: other opponents, who cost something. */
  private list(asker: Asker, isNew: 0 | 1, done?: () => void): void {
    ask(asker, this.arena.asks.opponents, { it1: isNew, it2: 0 }, (answer) => {
      this.meet(answer);
      done?.();
    });
  }

  /** They cost something: a second touch that comes just after them was meant for the first ones. */
  private others(button: Button): void {
    this.list(button, 1, () => touches.mistrust(button.node));
  }

  private meet(answer: Rivals): void {
    const { myRank: rank, myScore: score } = answer;
    const isTeam = 'zhanliSum' in answer;
    const power = isTeam ? answer.zhanliSum : ownPower();
    const own = { rank, score, power };
    Object.assign(this.arena.state(), { myRank: rank, myScore: score });
    this.standing.own = own;
    this.prizes.rank = rank;
    this.ring.show(isTeam ? teamsOf(answer) : entrantsOf(answer), own);
  }

  private challenge(button: Button, rival: Entrant): void {
    const now = SvrTimeUtils.svrCurTime;
    if (now <= this.cdTime) return;
    this.cdTime = now + PAUSE;
    this.arena.state().huifangId = '';
    ArenaPkManager.getInstance().lookRiZhi = false;
    // Whoever has no attempts left may buy some.
    this.arena.challenge(button, rival, () => {
      const { challengeCount, canBuyCount } = this.arena.state();
      if (challengeCount <= 0 && canBuyCount > 0) this.buy();
    });
  }

  private buy(): void {
    const { challengeCount, canBuyCount } = this.arena.state();
    if (challengeCount >= this.most) MsgManager.showErrorText('Attempt Full');
    else if (canBuyCount <= 0) MsgManager.showErrorText('Daily purchase limit reached');
    else LayerManager.showDlgById(DialogName.ArenaBuyCountDlg, this.arena.type || undefined);
  }

  /** Whoever is good enough needn't watch his fights. */
  private onToggleEvent(isOn: boolean): void {
    const state = this.arena.state();
    const needed = ConfigManager.getJingjiConstVal('kuaisuTiaozhan');
    const isOpen = state.myScore >= Number(needed);
    state.challengeStatus = isOn && isOpen;
    if (isOpen) return;
    MsgManager.showText(StringUtils.formatStr(LanguageConst.arenaUnLockTip, needed));
    this.raid.on = false;
  }
}
