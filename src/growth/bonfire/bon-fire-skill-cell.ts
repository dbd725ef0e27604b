/*
 * Shows one bonfire skill as a picture with its level. Assigning `row` replaces the ground, the
 * picture and the level text together, so the same cell can go on to show another skill.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Medallion } from '../../ui/kit/medallion';
import { Rate } from '../../ui/kit/rate';
import { type BonfireSkillRow, SPECIAL_SKILL_TYPE } from './bonfire-tables';

type ShownSkill = Pick<BonfireSkillRow, 'icon' | 'lv' | 'type'>;

/** Icon of a bonfire skill, with its level. */
export class BonFireSkillCell extends Medallion {
  private readonly level = make(Rate, { look: 'part', right: -6 });

  constructor(node?: Node) {
    super(node);
    this.size = 84;
    this.append(this.level);
  }

  set row(skill: ShownSkill) {
    // `Number` lets a type stored as text, such as "2", still equal the numeric constant.
    this.ground = Number(skill.type) === SPECIAL_SKILL_TYPE ? 'skillHoly' : 'skillFire';
    this.src = DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(skill.icon, '.png', IMG_URL_TYPE.BONFIRE_ICON));
    this.level.text = `${skill.lv}`;
  }
}
