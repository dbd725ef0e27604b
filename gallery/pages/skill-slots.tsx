/*
 * Shows the skill slots around the attack button, with a list of skills above them that can be
 * dragged. onLoad fills SkillManager with sample skills for the player's vocation, reads them back
 * for the list and then fills the slots. Which skill a slot holds is not kept here: refresh reads
 * it from skillQuickMap in the player data, once at the start and again on each SKILL_OCCUR_CHANGE
 * event.
 */
import { attackButtonPosition, buttonStyleAt, slotPositions } from '../../src/combat/quick-bar/button-positions';
import { createDraggedSkill } from '../../src/combat/quick-bar/dragged-skill';
import { skillPicture } from '../../src/combat/quick-bar/skill-on-bar';
import { SkillSetCell } from '../../src/combat/skill-sets/skill-set-cell';
import type { LearnedSkill } from '../../src/combat/skills/learned-skill';
import { SkillManager } from '../../src/combat/skills/skill-manager';
import { skillTable } from '../../src/combat/skills/skill-table';
import { EventType } from '../../src/core/events/event-type';
import { GlobalData } from '../../src/core/record/global-data';
import { MyComponent } from '../../src/core/start/my-component';
import { make } from '../../src/engine/make';
import type { Node } from '../../src/engine/node';
import type { Container } from '../../src/engine/pictures/sprite';
import { Box, Column } from '../../src/ui/kit/box';
import { Label } from '../../src/ui/kit/label';
import { Medallion } from '../../src/ui/kit/medallion';
import { textColor } from '../../src/ui/kit/theme';
import { DragBase, DragGroup } from '../../src/ui/widgets/drag-base';
import { List } from '../../src/ui/widgets/list';
import type { Page } from '../page';

/** Position of the middle of the attack button, from the lower right corner. */
const ATTACK_BUTTON = { x: 108, y: 122 };

/** Skill in the list, which can be dragged to a slot. */
class BookRow extends DragBase<LearnedSkill> {
  private readonly picture = make(Medallion, { size: 84 });
  private readonly words = make(Label, { look: 'heavy', fit: true });
  private readonly about = make(Label, { look: 'small', color: textColor.vellum.muted });

  constructor(node?: Node) {
    super(node);
    // The group marks what is carried as a skill, as opposed to other things that can be dragged.
    this.dragGroup = DragGroup.Skill;
    this.style = { height: 104, alignItems: 'center', gap: 14 };
  }

  override view = () => [
    this.picture,
    <Column grow={1} gap={4}>
      {this.words}
      {this.about}
    </Column>,
  ];

  /**
   * Also has to cope with a row without a skill: it can't be dragged, and its picture and name are
   * cleared so that nothing stays from earlier data.
   */
  protected override updateByDataSource(): void {
    const skill = this.dataSource;
    this.isDragAble = !!skill;
    this.picture.skill = skill && skillPicture(skill);
    this.words.text = skill?.model.name ?? '';
    // Level 0 counts as false, so a skill that is present but has lv 0 reads 'Not learned', just
    // like an empty row.
    this.about.text = skill?.lv ? `Level ${skill.lv}` : 'Not learned';
  }

  override makeCarried(): Container {
    // Uses the same size, 84, as the picture in the row, so the skill doesn't change its size when
    // it is picked up.
    return createDraggedSkill(84, this.dataSource && skillPicture(this.dataSource));
  }
}

/** The ten slots for the player's skills, and the list of skills to drag into them. */
class SkillSlots extends MyComponent {
  /**
   * The index in slotPositions is also the key in skillQuickMap, so changing the order of the
   * positions moves skills to other places. Slots and attack button are placed from the same
   * ATTACK_BUTTON point and keep their distances when it changes.
   */
  private readonly slots = slotPositions.map((place, i) =>
    make(SkillSetCell, { name: `slot${i}`, size: place.size, style: buttonStyleAt(place, ATTACK_BUTTON) }),
  );
  private readonly book = new List({
    name: 'book',
    columns: 2,
    cell: BookRow,
    // Names each row after its skill, with an empty name for a row that has none.
    renderCallback: (row, _i, skill) => Object.assign(row, { name: skill?.model.name ?? '' }),
  });

  view = () => {
    this.style = { flexDirection: 'column', gap: 16, flexGrow: 1, flexBasis: 0 };
    return [
      this.book,
      <Box skin="setField" style={{ height: 440 }}>
        <Medallion
          size={attackButtonPosition.size}
          icon="power"
          style={buttonStyleAt(attackButtonPosition, ATTACK_BUTTON)}
        />
        {this.slots}
      </Box>,
    ];
  };

  override onLoad(): void {
    const { vocation } = GlobalData.playerData;
    // The table has a row for each level of a skill, so keeping level 1 gives one row per skill.
    // The vocation is compared as a number, after converting its first entry.
    const rows = skillTable.all().filter((row) => row.lv === 1 && Number(row.vocation[0]) === vocation);
    // The type alternates between 0 and 1 along the list. setSkills must come before the getSkill
    // calls below, which read these entries back.
    const taught = rows.map(({ id }, i) => ({ id: `${id}`, lv: 1, exp: 0, type: i % 2, releaseNum: 1, cdLeft: 0 }));
    // The last skill isn't learned, to show what happens with such a skill.
    SkillManager.getInstance().setSkills(taught.slice(0, -1));
    const last = rows.at(-1);
    // Borrows the remaining fields from the first skill and replaces id, level and model, which
    // makes a complete skill with lv 0. Without any rows, last is undefined and the lookup of
    // rows[0] is never reached.
    const unknown = last && { ...SkillManager.getSkill(rows[0]!.id)!, id: last.id, lv: 0, model: last };
    // The empty array makes flatMap drop ids for which the manager has no skill.
    const known = rows.flatMap(({ id }) => SkillManager.getSkill(id) ?? []);
    this.book.setData(unknown ? [...known, unknown] : known);
    this.on.addEvent(EventType.SKILL_OCCUR_CHANGE, this.refresh, this);
    this.refresh();
  }

  private refresh(): void {
    const { skillQuickMap } = GlobalData.playerData;
    // An empty slot has no skillId, so Number gives NaN as the id to look up. The slot is still
    // initialised, which lets it drop a skill it showed before.
    for (const [i, slot] of this.slots.entries())
      slot.init(SkillManager.getSkill(Number(skillQuickMap.get(i)?.skillId)), i);
  }
}

export const page: Page = { title: 'Skill slots', place: 10, make: () => <SkillSlots /> };
