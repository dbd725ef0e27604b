/*
 * Shows the talent page that another player has in use and the skills on his bar. `refresh`
 * unwraps the params, has `viewedTalentsOf` build the talents with his levels, and passes them to
 * a sub view inside `content`, while the skill slots are filled right here. The slots are created
 * once and used again for each player.
 */
import { SkillConst } from '../../combat/skills/skill-const';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { Box, Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { pageIcon, pageName } from './talents';
import { type ViewedPlayer, viewedTalentsOf } from './viewed-player';
import { ViewedSkill } from './viewed-skill';

/** The hall of fame passes the player's data inside another object. */
type Params = ViewedPlayer | { isHof: true; playerInfo: ViewedPlayer };

/** Page with the talents and the skill bar of another player. */
export class VocationTalentForOtherView extends BaseView<Params> {
  private readonly masteryIcon = make(Image, { name: 'masteryIcon', style: { width: 60, height: 60 } });
  private readonly tabTalent = make(Label, { name: 'tabTalent', look: 'heading' });
  private readonly content = make(Column, { grow: 1 });
  private readonly nothing = <EmptyState icon="levelUp" text="No talents in use" />;
  private readonly slots = Array.from({ length: SkillConst.QuickSkillMaxNumber }, () => new ViewedSkill());

  view = () => {
    this.style = { flexGrow: 1, flexDirection: 'column', gap: 14 };
    return [
      <Row gap={14}>
        {this.masteryIcon}
        {this.tabTalent}
      </Row>,
      this.content,
      this.nothing,
      <Box
        name="skillPanel"
        skin="sunk"
        style={{
          flexWrap: 'wrap',
          justifyContent: 'center',
          columnGap: 42,
          rowGap: 16,
          padding: 16,
          marginHorizontal: -12,
        }}
      >
        {this.slots}
      </Box>,
    ];
  };

  override refresh(params?: Params): void {
    // A refresh without params leaves the page as it is.
    if (!params) return;
    // The mere presence of `isHof` tells the two shapes apart; its value isn't read.
    const player = 'isHof' in params ? params.playerInfo : params;
    const { currSkillIndex: page, playerMsg, skillQuick } = player;
    const vocation = playerMsg?.vocation ?? 0;
    // Page 0 means that no page is in use. The heading and the talents then make way for the empty
    // state, but the skill bar stays.
    this.masteryIcon.visible = this.tabTalent.visible = this.content.visible = page > 0;
    this.nothing.visible = page === 0;
    this.masteryIcon.src = pageIcon(vocation, page);
    this.tabTalent.text = pageName(page, { vocation });
    // `params` marks the page as another player's for the sub view, which then draws no overlay
    // and counts no remaining points.
    const shown = { talentIndex: page, talentList: viewedTalentsOf(player), vocation, onlyShow: true, params: player };
    this.showSubView(DialogName.VocationTalentSubView3, this.content, 0, shown);
    // Sorts a copy, because `sort` works in place and would reorder the player's data. The index
    // gives only the order: skills with the indexes 2 and 5 go to the first two slots.
    const skills = [...skillQuick].sort((a, b) => a.index - b.index);
    // Goes through the slots and not the skills, so that slots beyond the end of the list get no
    // id and lose the skill of an earlier player.
    for (const [i, slot] of this.slots.entries()) slot.init(player, skills[i]?.skillId);
  }
}
