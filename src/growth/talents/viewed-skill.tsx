/*
 * Shows one skill of another player and opens its details on a tap. `init` does all lookups and
 * keeps the skill and the player in fields, from which the tap handler later takes its data.
 * Changed data therefore shows only after another `init`.
 */
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { itemPicture } from '../../items/model/item-rows';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Row } from '../../ui/kit/box';
import { Medallion } from '../../ui/kit/medallion';
import { isRuneEnabled, skillPictureWith } from '../runes/runes';
import { SkillRate } from '../skills/skill-rate';
import './skins';
import { type ViewedPlayer, viewedSkillOf } from './viewed-player';

const SKILL_SIZE = 78;
/**
 * The picture of the rune is 8 smaller than its place, so it measures 26 inside 34.
 */
const RUNE_SIZE = 34;

/**
 * Slot of another player's skill bar: the skill with its level, and the enabled rune if the player has runes for the
 * skill.
 */
export class ViewedSkill extends Box {
  private readonly icon = make(Medallion, { name: 'icon', size: SKILL_SIZE });
  private readonly flag = make(SkillRate, { name: 'flag' });
  private readonly spFuwen = make(Image, { name: 'spFuwen', style: { width: RUNE_SIZE - 8, height: RUNE_SIZE - 8 } });
  private readonly spFuwenBg = make(Row, {
    name: 'spFuwenBg',
    skin: 'runePlace',
    justify: 'center',
    style: { position: 'absolute', left: -8, top: -6, width: RUNE_SIZE, height: RUNE_SIZE },
    children: this.spFuwen,
  });
  private skill?: LearnedSkill;
  private player?: ViewedPlayer;

  constructor(node?: Node) {
    super(node);
    this.append([this.icon, this.flag, this.spFuwenBg]);
    this.onTap = () => this.openSkillInfo();
  }

  /** Shows a skill. Without an id, or if the player hasn't learned the skill, the slot is empty. */
  init(player: ViewedPlayer, skillId?: string): void {
    const skill = skillId ? viewedSkillOf(player, skillId) : undefined;
    // `viewedSkillOf` gives a numeric id, so the rune's skill id is converted before the strict
    // comparison. For an empty slot the right side is `undefined`, which no number equals, so the
    // list is empty without a special case.
    const runes = player.fuwenList.filter((rune) => Number(rune.skillId) === skill?.id);
    const enabled = runes.find(isRuneEnabled);
    this.player = player;
    this.skill = skill;
    this.icon.skill = skill && skillPictureWith(skill, runes);
    if (!skill) this.icon.ground = 'skillSketch';
    this.flag.skill = skill;
    // One rune for the skill is enough to show the place, even if none is enabled; only the
    // picture inside depends on the enabled one.
    this.spFuwenBg.visible = runes.length > 0;
    this.spFuwen.src = enabled ? itemPicture(enabled.id) : '';
  }

  private openSkillInfo(): void {
    const { skill: roleSkillModel, player } = this;
    // The popup gets the whole rune list of the player, not just the runes for this skill.
    const params = { roleSkillModel, onlyshow: true, funWenData: player?.fuwenList };
    // A tap on an empty slot, or before the first `init`, does nothing.
    if (roleSkillModel) LayerManager.showDlgById(DialogName.SkillInfoDlgUI, params);
  }
}
