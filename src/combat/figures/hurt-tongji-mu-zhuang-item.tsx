import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { Body } from '../../net/bodies';
import { Column, Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { color, textColor } from '../../ui/kit/theme';
import { skillPicture } from '../quick-bar/skill-on-bar';
import { FigureBar, formatShare } from './figure-bar';
import { KeyedRows } from './rows';
import './skins';
import { damageBySkill, type SkillDamage, skillRowOf } from './skills-of';

type PlayerDamage = Body<'MzPlayerHarm'>;

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Skill whose hits are to be shown. Without arguments, no skill is selected any more. */
    SHOW_MUZHUANG_SKILL_INFO: [skillId?: string, hits?: SkillDamage['mzSkillHarmTypeList'], playerId?: string];
  }
}

const MEDAL_SIZE = 62;

export const playerIdOf = ({ playerInfo }: PlayerDamage): string => playerInfo?.playerMsg?.id ?? '';

/** Row with the damage of one player to a training dummy. It unfolds to his skills, each with its share. */
class HurtTongjiMuZhuangItem extends Column {
  private readonly bar = new FigureBar();
  private readonly arrow = make(SkinPicture, { skin: 'down', tint: color.vellum5 });
  private readonly skillList = make(ScrollView, {
    name: 'skillList',
    direction: 'horizontal',
    contentStyle: { gap: 12, paddingHorizontal: 6, paddingTop: 8 },
    style: { height: 102, marginTop: 6 },
  });
  private readonly skills = new KeyedRows<SkillMedal, ReturnType<typeof damageBySkill>[number]>(
    this.skillList,
    () => new SkillMedal(),
  );
  private chosen = '';
  /** `undefined` until the row is shown first: then only the player's own row is unfolded. */
  private isUnfolded?: boolean;

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.style = { padding: 14 };
    this.skillList.visible = false;
    this.onTap = () => this.setUnfolded(!this.isUnfolded);
  }

  view = () => [
    <Row gap={10} style={{ height: 36 }}>
      {this.bar}
      {this.arrow}
    </Row>,
    this.skillList,
  ];

  init(player: PlayerDamage): void {
    const { playerHarmBili, playerInfo, mzPlayerSkillHarmList } = player;
    const { name = '', vocation = 0 } = playerInfo?.playerMsg ?? {};
    const share = Number(playerHarmBili) || 0;
    this.bar.show({ name: GameUtils.getRealName(name), vocation }, share / 100, formatShare(share, 100));
    this.setUnfolded(this.isUnfolded ?? playerIdOf(player) === GlobalData.selfId);
    const skills = damageBySkill(mzPlayerSkillHarmList);
    const all = skills.reduce((sum, { harm }) => sum + harm, 0);
    this.skills.show(
      skills,
      ({ skill }) => skill.skillId,
      (medal, { skill, harm }) => {
        medal.show(skill.skillId, formatShare(harm, all));
        medal.onTap = () => this.selectSkill(skill, playerIdOf(player));
      },
    );
  }

  /** Marks the selected skill, if it belongs to this player. */
  markSkill(skillId: string): void {
    this.chosen = skillId;
    this.skills.forEachRow((medal, id) => {
      medal.selected = id === skillId;
    });
  }

  private selectSkill(skill: SkillDamage, playerId: string): void {
    const { instance: events } = EventCenter;
    if (skill.skillId === this.chosen) events.emit(EventType.SHOW_MUZHUANG_SKILL_INFO);
    else events.emit(EventType.SHOW_MUZHUANG_SKILL_INFO, skill.skillId, skill.mzSkillHarmTypeList, playerId);
  }

  private setUnfolded(isUnfolded: boolean): void {
    this.isUnfolded = isUnfolded;
    this.skillList.visible = isUnfolded;
    this.arrow.skin = isUnfolded ? 'up' : 'down';
  }
}

/** Rows of players, the one with the most damage first. */
export class PlayerRows extends KeyedRows<HurtTongjiMuZhuangItem, PlayerDamage> {
  constructor(list: Component) {
    super(list, () => new HurtTongjiMuZhuangItem());
  }

  showPlayers(players: readonly PlayerDamage[]): void {
    const byShare = [...players].sort((a, b) => Number(b.playerHarmBili) - Number(a.playerHarmBili));
    this.show(byShare, playerIdOf, (row, player) => row.init(player));
  }
}

/** Picture of a skill, with its share of the player's damage. */
class SkillMedal extends Column {
  private readonly medal = make(Medallion, { size: MEDAL_SIZE });
  private readonly txtShare = make(Label, { look: 'small', color: textColor.vellum.muted });
  private readonly frame = new SkinSprite('chosenSkill', MEDAL_SIZE + 12, MEDAL_SIZE + 12);

  constructor(node?: Node) {
    super(node);
    this.style = { alignItems: 'center', width: 74, gap: 6 };
    this.frame.position.set(-6);
    this.frame.visible = false;
    this.medal.node.addChild(this.frame);
  }

  view = () => [this.medal, this.txtShare];

  set selected(isSelected: boolean) {
    this.frame.visible = isSelected;
  }

  show(skillId: string, share: string): void {
    const model = skillRowOf(skillId);
    this.name = skillId;
    this.medal.skill = model ? skillPicture({ id: Number(skillId), model }) : undefined;
    this.txtShare.text = share;
  }
}
