import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Column, Row } from '../../../ui/kit/box';
import { Chip } from '../../../ui/kit/chip';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { Medallion } from '../../../ui/kit/medallion';
import { textColor } from '../../../ui/kit/theme';
import { type GuildSkill, skillPictureOf } from './guild-skills';

const { muted, good } = textColor.vellum;
const MEDALLION_SIZE = 142;
export const SKILL_CARD_HEIGHT = 272;

/** Card of a guild skill. Skills that the player hasn't learned yet are drawn as sketches. */
export class GuildSkillCard extends ListRow<GuildSkill> {
  private readonly medallion = make(Medallion, { size: MEDALLION_SIZE });
  private readonly txtName = make(Label, { look: 'heading' });
  private readonly txtLevel = make(Label, { name: 'txtLevel', look: 'caption', fit: true });
  /** Level that the player has learned in another guild, while this one is too small for the skill. */
  private readonly learnedLevel = make(Chip, { visible: false, style: { position: 'absolute', right: 10, top: 10 } });
  /** Shown when the skill can be upgraded now. */
  private readonly boost = make(Chip, { text: 'Boost', green: true, visible: false });

  constructor(node?: Node) {
    super(node);
    this.style = {
      height: SKILL_CARD_HEIGHT,
      flexGrow: 1,
      flexBasis: 0,
      flexDirection: 'column',
      paddingHorizontal: 8,
    };
    this.append([
      <Column align="center" gap={12} style={{ paddingTop: 24 }}>
        {[this.medallion, this.txtName]}
        <Row gap={10}>{[this.txtLevel, this.boost]}</Row>
      </Column>,
      this.learnedLevel,
    ]);
  }

  /** `merit`: guild contribution with which the player can pay. */
  show({ now, next, cap, isLocked, lacks }: GuildSkill, merit: number): void {
    const { name, lv } = now;
    const canGrow = !!next && !lacks && merit >= next.cost;
    this.name = name;
    this.medallion.skill = skillPictureOf(now);
    this.medallion.sketched = !lv;
    this.txtName.text = name;
    this.txtLevel.look = isLocked ? 'small' : 'caption';
    this.txtLevel.text = isLocked ? lacks : `Lv: ${lv}/${Math.max(cap, lv)}`;
    this.txtLevel.color = canGrow ? good : muted;
    this.learnedLevel.visible = isLocked && lv > 0;
    this.learnedLevel.text = `Lv ${lv}`;
    this.boost.visible = canGrow;
  }
}
