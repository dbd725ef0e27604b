import { EventType } from '../../../core/events/event-type';
import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import { VirtualList } from '../../../engine/scroll/virtual-list';
import { type Answers, MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { type RequestSender, sendRequest, unboundSender } from '../../../net/send-request';
import { GuildBattleStage } from '../../../social/guild/duel';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { DialogFrame, Foot } from '../../../ui/kit/frame';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { PriceTag } from '../../../ui/kit/price-tag';
import { color, textColor } from '../../../ui/kit/theme';
import { Tab } from '../../../ui/widgets/tab';
import { duelJobTable } from '../tables';
import { type DuelGuild, Versus } from '../versus';
import { isDefeated, type Rival } from './rival-card';
import { RIVALS_PER_PAGE, RivalPage } from './rival-page';

interface DuelParams {
  msg: Answers[1108];
  guildStar?: number;
}

/**
 * An opponent counts as beatable up to this share of the player's total power: a few strong fighters win more rounds
 * than their total power suggests.
 */
const BEATABLE_POWER_SHARE = 0.6;
/** Choices for the opponent's strength, in percent. Each step brings one more star for a victory. */
const STRENGTH_PERCENTAGES = [80, 100, 120, 150] as const;
const DEFAULT_STRENGTH_TAB = 1;
const PAGE_TURN_SECONDS = 0.3;
/** Number of stars up to which they are drawn large. */
const MAX_LARGE_STARS = 4;
const REFRESH_SECONDS = 10;

const rivalId = ({ playerInfo }: Rival): string => playerInfo?.playerMsg?.id ?? '';

const duelGuildFrom = (card: Answers[1108]['my'], stars = card?.star): DuelGuild => ({
  id: card?.guildId ?? '',
  name: card?.guildName ?? '',
  serverId: card?.serverId ?? '',
  stars: stars ?? 0,
});

/** Dialog with the battle of two guilds: their stars, and the opponents to challenge. */
export class GuildDuiJueDlg extends BaseDialog<DuelParams> {
  private other: Answers[1108]['other'];
  private rivals: readonly Rival[] = [];
  private chosen = '';
  /** Power of the player's team. */
  private ownPower = 0;
  /** Stars of the player's guild. */
  private ownStars = 0;
  /** Whether the next update holds the result of the player's own fight. */
  private isOwnResultNext = false;
  private readonly versus = make(Versus, {
    onOther: () => this.other && LayerManager.showDlgById(DialogName.GuildTarInfoDlg, this.other),
  });
  private readonly pages = make(VirtualList<RivalPage>, {
    name: 'List',
    horizontal: true,
    linesPerPage: 1,
    style: { position: 'absolute', left: -8, right: -8, top: -8, bottom: -8 },
    makeRow: () => make(RivalPage, { onChoose: (rival) => this.chooseRival(rival) }),
    renderRow: (page: RivalPage, i: number) =>
      page.show(this.rivals.slice(i * RIVALS_PER_PAGE, (i + 1) * RIVALS_PER_PAGE), this.chosen, this.ownPower),
    onPage: () => this.handlePageTurn(),
  });
  private readonly pageNum = make(Label, { name: 'pageNum', look: 'chip', color: textColor.vellum.muted });
  private readonly arrowL = this.makeArrow(-1);
  private readonly arrowR = this.makeArrow(1);
  private readonly strength = make(Tab, { look: 'inner', tabs: STRENGTH_PERCENTAGES.map((part) => `${part}%`) });
  private readonly stars = make(Row, { gap: 2 });
  private readonly price = make(Box, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly btnChallenge = make(Button, {
    name: 'button_challenge',
    text: 'Challenge',
    look: 'primary',
    grow: 1,
    onTap: (button: Button) => this.challenge(button),
    // Sends the challenge although it can't succeed: the server answers with the reason.
    onRefuse: () => this.challenge(unboundSender),
    children: this.price,
  });

  view = () => (
    <DialogFrame title="Guild Duel" pageStyle={{ gap: 14 }} onClose={this.onClickCloseBtn}>
      {this.versus}
      <Column grow={1}>{this.pages}</Column>
      <Row gap={10} justify="center" style={{ height: 48, marginVertical: -4 }}>
        <Label look="heavy" text="Choose an enemy" />
        {[this.pageNum, this.arrowL, this.arrowR]}
      </Row>
      <Row gap={12}>
        <Label look="small" color={textColor.vellum.muted} text="Enemy power" />
        <Column grow={1}>{this.strength}</Column>
      </Row>
      <Foot>
        <Column align="center" justify="center" gap={2} style={{ width: 190 }}>
          <Label look="small" color={textColor.vellum.muted} text="Stars to win" />
          {this.stars}
        </Column>
        {this.btnChallenge}
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.strength.bindSelectHandler(() => this.drawStars());
    this.strength.selectIndexWithoutNotify(DEFAULT_STRENGTH_TAB);
    this.on.handleMessage(MsgId.S2C_1108, (msg) => this.isTopDialog && this.handleUpdate(msg));
    // Requests the stars again when a dialog closes, as fights of other members change them. Stars that the player has
    // won are counted when he returns from his fight.
    this.on.addEvent(EventType.CLOSE_DIALOG, () => this.requestUpdate());
    this.schedule(() => this.requestUpdate(), REFRESH_SECONDS);
    this.on.handleMessage(
      MsgId.S2C_1101,
      ({ activityPhase }) => activityPhase !== GuildBattleStage.battle && this.close(),
    );
  }

  override refresh(duel?: DuelParams): void {
    if (!duel) return;
    const { my, other, job, teamZhanli, count, maxCount, closeTime, list } = duel.msg;
    const team = `My team: Power ${MyUtils.formatNum2(teamZhanli)}`;
    const jobName = duelJobTable.get(job)?.name;
    this.other = other;
    this.ownStars = my?.star ?? 0;
    this.ownPower = teamZhanli;
    this.versus.show(
      { ...duelGuildFrom(my, duel.guildStar), power: my?.zZhanLi, note: jobName ? `${jobName} · ${team}` : team },
      duelGuildFrom(other),
    );
    this.versus.left = closeTime;
    this.price.replaceChildren(
      <PriceTag text={maxCount ? `${count}/${maxCount} left` : 'Not signed up'} isShort={count <= 0} />,
    );
    this.btnChallenge.active = count > 0;
    this.rivals = list;
    this.pages.count = Math.ceil(list.length / RIVALS_PER_PAGE);
    if (!this.chosen) this.scheduleOnce(() => this.openBeatablePage());
    this.drawArrows();
    this.keepChosenVisible();
  }

  /**
   * Opponents are sorted by power: opens the page with the first one that the player can beat, or else the last page.
   */
  private openBeatablePage(): void {
    const place = this.rivals.findIndex((rival) => !isDefeated(rival) && this.canBeat(rival));
    const page = Math.floor((place < 0 ? this.rivals.length - 1 : place) / RIVALS_PER_PAGE);
    if (page > 0) this.pages.page = page;
  }

  private canBeat = ({ playerInfo }: Rival): boolean =>
    Number(playerInfo?.playerMsg?.zhanli) <= this.ownPower * BEATABLE_POWER_SHARE;

  private get isTopDialog(): boolean {
    return LayerManager.instance?.topDialog === this;
  }

  private requestUpdate(): void {
    if (this.isTopDialog) NetClient.sendMsg(MsgId.C2S_1108);
  }

  private handleUpdate(msg: Answers[1108]): void {
    const { ownStars: sum, chosen, isOwnResultNext: challenged } = this;
    this.isOwnResultNext = false;
    const card = this.pages.rows.map(([page]) => page.findCard(chosen)).find((one) => one);
    this.refresh({ msg });
    if (challenged && card) this.versus.animateStars(card.node, this.ownStars - sum);
  }

  private handlePageTurn(): void {
    this.drawArrows();
    this.keepChosenVisible();
  }

  /** Makes sure that the chosen opponent is on the visible page. */
  private keepChosenVisible(): void {
    const { page } = this.pages;
    const inView = this.rivals.slice(page * RIVALS_PER_PAGE, (page + 1) * RIVALS_PER_PAGE);
    const standing = inView.filter((rival) => !isDefeated(rival));
    const next =
      standing.find((rival) => rivalId(rival) === this.chosen) ??
      standing.find(this.canBeat) ??
      standing.at(-1) ??
      inView[0];
    if (next) this.chooseRival(next);
  }

  private chooseRival(rival: Rival): void {
    this.chosen = rivalId(rival);
    this.pages.refresh();
    this.drawStars();
  }

  /** Shows how many stars a victory brings: the stronger the chosen opponent, the more. */
  private drawStars(): void {
    const { star = 1 } = this.rivals.find((rival) => rivalId(rival) === this.chosen) ?? {};
    const length = star + this.strength.selectIndex;
    this.stars.replaceChildren(
      Array.from({ length }, () => <Icon icon="levelUp" size={length > MAX_LARGE_STARS ? 30 : 38} />),
    );
  }

  private challenge(asker: RequestSender): void {
    sendRequest(
      asker,
      MsgId.C2S_1109,
      { intValue: STRENGTH_PERCENTAGES[this.strength.selectIndex], strValue: this.chosen },
      () => {
        this.isOwnResultNext = true;
      },
    );
  }

  private makeArrow(way: -1 | 1): Box {
    return make(Row, {
      name: way < 0 ? 'arrowL' : 'arrowR',
      skin: 'roundButton',
      justify: 'center',
      visible: false,
      style: { position: 'absolute', [way < 0 ? 'left' : 'right']: 90, top: 2, width: 46, height: 46 },
      children: <SkinPicture skin="more" mirrored={way < 0} tint={color.gold3} />,
      onTap: () => this.pages.turnToPage(this.pages.page + way, PAGE_TURN_SECONDS),
    });
  }

  private drawArrows(): void {
    const { page, count } = this.pages;
    this.arrowL.visible = page > 0;
    this.arrowR.visible = page < count - 1;
    this.pageNum.text = `${page + 1}/${count}`;
  }
}
