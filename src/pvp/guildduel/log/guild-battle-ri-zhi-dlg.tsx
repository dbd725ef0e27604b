/*
 * Lists the fights of the guild duel below a comparison of both guilds, with tabs for the player's
 * own fights and for all. Choosing a tab sends request 1111, and its answer reaches `refresh`
 * through the message handler. There `loggedDuelFrom` turns each fight to the view of the own
 * guild, so the rows needn't know who attacked. The Detail button asks for the rounds of one fight
 * and sets a flag on the shared `ArenaPkManager` for the time of that request.
 */
import { MyUtils } from '../../../core/my-utils';
import { DateUtils } from '../../../core/time/date-utils';
import { DateDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { type Answers, MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { GuildManager } from '../../../social/guild/guild-manager';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { DialogFrame } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { Tab } from '../../../ui/widgets/tab';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import { DayLog } from '../../fights/day-log';
import { personOf } from '../../fights/side-result';
import { Versus } from '../versus';
import { type LoggedDuel, loggedDuelFrom } from './logged';

const PORTRAIT_SIZE = 68;
const CLASS_SIGN_SIZE = 28;
const { good, bad, muted } = textColor.vellum;

/**
 * One side of a row. Without `who` the portrait isn't filled, the vocation sign is left out, the
 * name is empty, and level and power are 0.
 */
const Fighter = ({ who, hasWon }: { who: LoggedDuel['own']; hasWon: boolean }) => {
  const person = who && personOf(who);
  // Made outside the markup because `show` has to be called on it, and only if there is a person.
  const head = make(Head, { size: PORTRAIT_SIZE, away: !hasWon });
  if (person) head.show(person);
  return (
    <Row gap={10} grow={1}>
      <Column>
        {head}
        {person && (
          <VocationSign
            vocation={person.vocation}
            style={{
              position: 'absolute',
              right: -6,
              top: PORTRAIT_SIZE - CLASS_SIGN_SIZE,
              width: CLASS_SIGN_SIZE,
              height: CLASS_SIGN_SIZE,
            }}
          />
        )}
        <Image
          frame={hasWon ? 'jingjichang_icon_05' : 'jingjichang_icon_04'}
          style={{ position: 'absolute', left: -8, top: -10, width: 30, height: 30 }}
        />
      </Column>
      <Column grow={1} gap={3}>
        <Label look="heavy" text={person?.name ?? ''} fit />
        <Label look="small" color={muted} text={`LV.${person?.level ?? 0}`} />
        <Label look="small" color={muted} text={`Power ${MyUtils.formatNum2(who?.fight ?? 0)}`} fit />
      </Column>
    </Row>
  );
};

/** Row of a fight: the own guild's member is always on the left, and the stars won or lost are in the middle. */
const DuelRow = ({ duel, onDetail }: { duel: LoggedDuel; onDetail: (button: Button) => void }) => {
  // Gains get a plus sign by hand, while losses bring their own minus: 2 becomes `+2`, 0 stays `0`
  // and -1 stays `-1`.
  const { timestamp, isAttack, hasWon, own, other, stars } = duel;
  return (
    <Row skin={hasWon ? 'rowOwn' : 'row'} gap={8} style={{ height: 118, paddingHorizontal: 16, paddingBottom: 4 }}>
      <Fighter who={own} hasWon={hasWon} />
      <Column align="center" gap={2} style={{ width: 84 }}>
        <Icon icon={isAttack ? 'arena' : 'blocked'} size={28} />
        <Row gap={3}>
          <Icon icon="levelUp" size={30} />
          <Label
            look="heading"
            color={stars > 0 ? good : stars < 0 ? bad : muted}
            text={stars > 0 ? `+${stars}` : `${stars}`}
          />
        </Row>
        <Label look="small" color={muted} text={DateUtils.formatTime2Date(timestamp, DateDisplay.DISPLAY_2)} />
      </Column>
      <Fighter who={other} hasWon={!hasWon} />
      <Button name="btnDetail" text="Detail" size="small" style={{ width: 96 }} onTap={onDetail} />
    </Row>
  );
};

/** Dialog with the fights of the guild duel: only the player's own, or all. */
export class GuildBattleRiZhiDlg extends BaseDialog<Answers[1111]> {
  private readonly tabs = make(Tab, { tabs: ['My Logs', 'All Logs'] });
  private readonly versus = make(Versus, {});
  /**
   * Each row keeps its own duel in the closure, so Detail finds the fight without an index, even
   * after the entries are replaced.
   */
  private readonly log = new DayLog<LoggedDuel>((duel) => (
    <DuelRow duel={duel} onDetail={(button) => this.showRounds(button, duel)} />
  ));

  view = () => (
    <DialogFrame title="Log" tabs={this.tabs} onClose={this.onClickCloseBtn} pageStyle={{ gap: 14, paddingTop: 24 }}>
      {[this.versus, this.log]}
      <Label look="small" color={muted} align="center" text="Purge logs after guild wars" />
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // The tab's value goes to the server unchanged as `it`, so the order of the tabs has to agree
    // with the server's log types. No callback is needed, as the handler below takes the answer.
    this.tabs.bindSelectHandler((it) => sendRequest(this, MsgId.C2S_1111, { it }));
    this.on.handleMessage(MsgId.S2C_1111, (log) => this.refresh(log));
  }

  override refresh(log?: Answers[1111]): void {
    // A call without a log leaves the dialog as it is.
    if (!log) return;
    // The message has no name or id for the own guild, so both come from the guild's own data,
    // with empty texts if they are missing there.
    const { guildId = '', bangpaiName = '' } = GuildManager.getGuildInfo();
    // The rival's side is undefined when the server sends no guild name, for instance an empty
    // one; `Versus` then gets the own guild alone.
    this.versus.show(
      { id: guildId, name: bangpaiName, serverId: log.myServerId, stars: log.myGuildStarScore },
      log.guildName
        ? { id: log.guildId, name: log.guildName, serverId: log.serverId, stars: log.tarGuildStarScore }
        : undefined,
    );
    // Replaces the whole list, since an answer holds the complete log of the chosen tab and not an
    // addition to it.
    this.log.entries = log.logInfoList.map(loggedDuelFrom);
  }

  /**
   * Asks for the rounds of a fight by its id. The answer isn't shown from here; this method only
   * looks after the flag around the request.
   */
  private showRounds(button: Button, { id: str }: LoggedDuel): void {
    const manager = ArenaPkManager.getInstance();
    const forget = () => {
      manager.lookRiZhi = false;
    };
    // Set before sending, so that it already holds when the answer is handled. `forget` is given
    // for all three callbacks, so that whichever of them runs clears the flag; left on, it would
    // outlive this request in the shared manager.
    manager.lookRiZhi = true;
    sendRequest(button, MsgId.C2S_1112, { str }, forget, forget, forget);
  }
}
