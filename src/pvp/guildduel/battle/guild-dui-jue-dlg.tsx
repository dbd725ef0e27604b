import { EventType } from '../../../core/events/event-type';
import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import { VirtualList } from '../../../engine/scroll/virtual-list';
import { type Asker, anybody, ask } from '../../../net/ask';
import { type Answers, MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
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
import { type GuildInRing, Versus } from '../versus';
import { isOut, type Rival } from './rival-card';
import { PAGE, RivalPage } from './rival-page';

interface DuelParams {
  msg: Answers[1108];
  guildStar?: number;
}

/** A team with more of the player's power than that may well win: one of few strong fighters is better than its sum. */
const BEATABLE = 0.6;
/** In percent of the opponent's own strength. A victory brings a star more with each step. */
const STRENGTHS = [80, 100, 120, 150] as const;
const USUAL = 1;
const TURN = 0.3;
/** From so many stars on they are smaller. */
const MANY = 4;
/** Seconds until he looks again how the others fight. */
const GLANCE = 10;

const idOf = ({ playerInfo }: Rival): string => playerInfo?.playerMsg?.id ?? '';

const guildOf = (card: Answers[1108]['my'], stars = card?.star): GuildInRing => ({
  id: card?.guildId ?? '',
  name: card?.guildName ?? '',
  serverId: card?.serverId ?? '',
  stars: stars ?? 0,
});

/** The battle of two guilds: how it stands, and whom to challenge next. */
export class GuildDuiJueDlg extends BaseDialog<DuelParams> {
  private other: Answers[1108]['other'];
  private rivals: readonly Rival[] = [];
  private chosen = '';
  /** How strong the player's team is. */
  private own = 0;
  /** Stars of the own guild. */
  private sum = 0;
  /** The next news are about his own fight. */
  private challenged = false;
  private readonly versus = make(Versus, {
    onOther: () => this.other && LayerManager.showDlgById(DialogName.GuildTarInfoDlg, this.other),
  });
  private readonly pages = make(VirtualList<RivalPage>, {
    name: 'List',
    horizontal: true,
    linesPerPage: 1,
    style: { position: 'absolute', left: -8, right: -8, top: -8, bottom: -8 },
    makeRow: () => make(RivalPage, { onChoose: (rival) => this.choose(rival) }),
    renderRow: (page: RivalPage, i: number) =>
      page.show(this.rivals.slice(i * PAGE, (i + 1) * PAGE), this.chosen, this.own),
    onPage: () => this.turned(),
  });
  private readonly pageNum = make(Label, { name: 'pageNum', look: 'chip', color: textColor.vellum.muted });
  private readonly arrowL = this.makeArrow(-1);
  private readonly arrowR = this.makeArrow(1);
  private readonly strength = make(Tab, { look: 'inner', tabs: STRENGTHS.map((part) => `${part}%`) });
  private readonly stars = make(Row, { gap: 2 });
  private readonly price = make(Box, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly btnChallenge = make(Button, {
    name: 'button_challenge',
    text: 'Challenge',
    look: 'primary',
    grow: 1,
    onTap: (button: Button) => this.challenge(button),
    // The server says why.
    onRefuse: () => this.challenge(anybody),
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
    this.strength.selectIndexWithoutNotify(USUAL);
    this.on.hear(MsgId.S2C_1108, (msg) => this.isOnTop && this.hear(msg));
    // Others fight as well. What the player has won is counted when he is back from his own fight.
    this.on.addEvent(EventType.CLOSE_DIALOG, () => this.lookAgain());
    this.schedule(() => this.lookAgain(), GLANCE);
    this.on.hear(MsgId.S2C_1101, ({ activityPhase }) => activityPhase !== GuildBattleStage.battle && this.close());
  }

  override refresh(duel?: DuelParams): void {
    if (!duel) return;
    const { my, other, job, teamZhanli, count, maxCount, closeTime, list } = duel.msg;
    const team = `My team ${MyUtils.formatNum2(teamZhanli)}`;
    const jobName = duelJobTable.get(job)?.name;
    this.other = other;
    this.sum = my?.star ?? 0;
    this.own = teamZhanli;
    this.versus.show(
      { ...guildOf(my, duel.guildStar), power: my?.zZhanLi, note: jobName ? `${jobName} · ${team}` : team },
      guildOf(other),
    );
    this.versus.left = closeTime;
    this.price.refill(<PriceTag text={`${count}/${maxCount} left`} isShort={count <= 0} />);
    this.btnChallenge.active = count > 0;
    this.rivals = list;
    this.pages.count = Math.ceil(list.length / PAGE);
    if (!this.chosen) this.scheduleOnce(() => this.turnToMatch());
    this.drawArrows();
    this.keepChoice();
  }

  /** They stand by power, and a hasty challenge is one of three. Whoever is weaker than all begins with the last one. */
  private turnToMatch(): void {
    const place = this.rivals.findIndex((rival) => !isOut(rival) && this.canBeat(rival));
    const page = Math.floor((place < 0 ? this.rivals.length - 1 : place) / PAGE);
    if (page > 0) this.pages.page = page;
  }

  private canBeat = ({ playerInfo }: Rival): boolean => Number(playerInfo?.playerMsg?.zhanli) <= this.own * BEATABLE;

  private get isOnTop(): boolean {
    return LayerManager.instance?.topDialog === this;
  }

  private lookAgain(): void {
    if (this.isOnTop) NetClient.sendMsg(MsgId.C2S_1108);
  }

  private hear(msg: Answers[1108]): void {
    const { sum, chosen, challenged } = this;
    this.challenged = false;
    const card = this.pages.rows.map(([page]) => page.find(chosen)).find((one) => one);
    this.refresh({ msg });
    if (challenged && card) this.versus.gain(card.node, this.sum - sum);
  }

  private turned(): void {
    this.drawArrows();
    this.keepChoice();
  }

  /** Who is challenged is always in view. */
  private keepChoice(): void {
    const { page } = this.pages;
    const inView = this.rivals.slice(page * PAGE, (page + 1) * PAGE);
    const standing = inView.filter((rival) => !isOut(rival));
    const next =
      standing.find((rival) => idOf(rival) === this.chosen) ??
      standing.find(this.canBeat) ??
      standing.at(-1) ??
      inView[0];
    if (next) this.choose(next);
  }

  private choose(rival: Rival): void {
    this.chosen = idOf(rival);
    this.pages.refresh();
    this.drawStars();
  }

  /** What a victory over him is worth grows with the strength that he is given. */
  private drawStars(): void {
    const { star = 1 } = this.rivals.find((rival) => idOf(rival) === this.chosen) ?? {};
    const length = star + this.strength.selectIndex;
    this.stars.refill(Array.from({ length }, () => <Icon icon="levelUp" size={length > MANY ? 30 : 38} />));
  }

  private challenge(asker: Asker): void {
    ask(asker, MsgId.C2S_1109, { intValue: STRENGTHS[this.strength.selectIndex], strValue: this.chosen }, () => {
      this.challenged = true;
    });
  }

  private makeArrow(way: -1 | 1): Box {
    return make(Row, {
      name: way < 0 ? 'arrowL' : 'arrowR',
      skin: 'roundButton',
      justify: 'center',
      visible: false,
      style: { position: 'absolute', [way < 0 ? 'left' : 'right']: 90, top: 2, width: 46, height: 46 },
      children: <SkinPicture skin="more" mirrored={way < 0} tint={color.gold3} />,
      onTap: () => this.pages.turnTo(this.pages.page + way, TURN),
    });
  }

  private drawArrows(): void {
    const { page, count } = this.pages;
    this.arrowL.visible = page > 0;
    this.arrowR.visible = page < count - 1;
    this.pageNum.text = `${page + 1}/${count}`;
  }
}
