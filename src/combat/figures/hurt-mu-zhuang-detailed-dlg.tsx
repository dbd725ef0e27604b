import { EventType } from '../../core/events/event-type';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { Panel } from '../../ui/kit/panel';
import { addScrollMarks } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { skillPicture } from '../quick-bar/skill-on-bar';
import { HitRow, HitTableHead } from './hit-row';
import { PlayerRows, playerIdOf } from './hurt-tongji-mu-zhuang-item';
import './icons';
import { KeyedRows } from './rows';
import { type SkillDamage, skillRowOf } from './skills-of';

type HitStats = SkillDamage['mzSkillHarmTypeList'];

const figureLabel = (name: string): Label =>
  make(Label, { name, look: 'heading', color: textColor.ink.gold, text: '0' });

const StatisticField = ({ title, value }: { title: string; value: Label }) => (
  <Column grow={1} align="center" gap={4}>
    <Label look="caption" color={textColor.ink.muted} text={title} />
    {value}
  </Column>
);

/** Dialog with the damage statistics of a fight against a training dummy: by player, skill and result of the hits. */
export class HurtMuZhuangDetailedDlg extends BaseDialog {
  private readonly togetherHurt = figureLabel('togetherHurt');
  private readonly secondHurt = figureLabel('secondHurt');
  private readonly timer = figureLabel('timer');
  private readonly jiluNode = make(Button, {
    name: 'jiluNode',
    text: '[Combat Log]',
    size: 'small',
    onTap: () => LayerManager.showDlgById(DialogName.HurtMuZhuangRecordDlg, this.data),
  });
  private readonly hurtList = make(ScrollView, {
    name: 'hurtList',
    contentStyle: { gap: 12, padding: 6 },
    style: { flexGrow: 1, flexBasis: 0, marginHorizontal: -6 },
  });
  private readonly players = new PlayerRows(this.hurtList);
  private readonly skillIcon = make(Medallion, { size: 76, skill: undefined });
  private readonly skillName = make(Label, { name: 'skillName', look: 'heading' });
  private readonly hint = make(Label, {
    color: textColor.vellum.muted,
    text: 'Tap a skill to see its hits.',
    style: { margin: 'auto' },
  });
  private readonly skillHurtList = make(Column, { name: 'skillHurtList' });
  private readonly skillArea = make(Column, { visible: false });
  private readonly hits = new KeyedRows<HitRow, HitStats[number]>(this.skillHurtList, () => new HitRow());
  private data?: Body<'MzHarmInfo'>;
  private fightIndex = 0;
  /** Selected skill, and the id of the player who used it. */
  private selected?: { skillId: string; playerId: string };

  view = () => {
    this.skillArea.children = [
      <Row gap={14} style={{ height: 84 }}>
        {[this.skillIcon, this.skillName]}
      </Row>,
      <HitTableHead />,
      this.skillHurtList,
    ];
    return (
      <DialogFrame title="DMG Details" onClose={this.onClickCloseBtn}>
        <Row skin="tooltip" style={{ height: 92, marginBottom: 16 }}>
          <StatisticField title="Total DMG:" value={this.togetherHurt} />
          <StatisticField title="DPS:" value={this.secondHurt} />
          <StatisticField title="Timer:" value={this.timer} />
        </Row>
        {this.hurtList}
        <Panel style={{ height: 400, marginTop: 16, padding: 12 }}>{[this.skillArea, this.hint]}</Panel>
        <Row justify="center" style={{ marginTop: 16 }}>
          {this.jiluNode}
        </Row>
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.hurtList, 'page');
    this.on.handleMessage(MsgId.S2C_1080, (body) => this.showFight(body));
    this.on.addEvent(EventType.SHOW_MUZHUANG_SKILL_INFO, this.selectSkill, this);
    this.on.addEvent(EventType.SHOW_MUZHUANG_OLD_HURT, (index) => {
      this.fightIndex = Number(index) || 0;
      queryServer(this, MsgId.C2S_1080);
    });
  }

  override refresh(): void {
    queryServer(this, MsgId.C2S_1080);
  }

  private showFight(data: Body<'MzHarmInfo'>): void {
    this.data = data;
    const fight = data.mzHarmList[this.fightIndex];
    if (!fight) return;
    const { mzPlayerHarmList, allPlayerSumHarm, allPlayerSecondHarm, zhandouShichang } = fight;
    this.togetherHurt.text = MyUtils.formatNum(allPlayerSumHarm);
    this.secondHurt.text = MyUtils.formatNum(Math.round(allPlayerSecondHarm));
    this.timer.text = MyUtils.formatTime(zhandouShichang);
    this.players.showPlayers(mzPlayerHarmList);
    const { skillId, playerId } = this.selected ?? {};
    const player = mzPlayerHarmList.find((one) => playerIdOf(one) === playerId);
    const skill = player?.mzPlayerSkillHarmList.find((one) => one.skillId === skillId);
    if (skill) this.showHits(skill.mzSkillHarmTypeList);
    else this.selectFirstSkill(mzPlayerHarmList);
  }

  /** Selects a skill at first, so that its hits are shown: one of the player's own, whose row is unfolded. */
  private selectFirstSkill(players: Body<'MzHarm'>['mzPlayerHarmList']): void {
    const player = players.find((one) => playerIdOf(one) === GlobalData.selfId) ?? players[0];
    const [skill] = player?.mzPlayerSkillHarmList ?? [];
    if (player && skill) this.selectSkill(skill.skillId, skill.mzSkillHarmTypeList, playerIdOf(player));
  }

  private selectSkill(skillId?: string, hits: HitStats = [], playerId = ''): void {
    const model = skillId ? skillRowOf(skillId) : null;
    this.selected = skillId ? { skillId, playerId } : undefined;
    this.players.forEachRow((row, id) => row.markSkill(id === playerId ? (skillId ?? '') : ''));
    this.skillIcon.skill = model ? skillPicture({ id: Number(skillId), model }) : undefined;
    this.skillName.text = model?.name ?? '';
    this.showHits(hits);
  }

  private showHits(hits: HitStats): void {
    const often = [...hits].sort((a, b) => b.typeTriggerCount - a.typeTriggerCount);
    this.skillArea.visible = hits.length > 0;
    this.hint.visible = !hits.length;
    this.hits.show(
      often,
      ({ type }) => `${type}`,
      (row, blow) => row.show(blow),
    );
  }
}
