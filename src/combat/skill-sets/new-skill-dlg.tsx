/*
 * Presents newly learned skills on one card, each on a turning light and appearing one after the
 * other. The dialog keeps the skill cells after building the card, because on closing it reports
 * where each one stands on the screen. Listeners of that event get the ids with these positions.
 */
import { AudioManager } from '../../core/audio-manager';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Sprite } from '../../engine/pictures/sprite';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import type { DialogLayer } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { beamsTexture } from '../../ui/kit/burst';
import { GlowCard } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { SkillManager } from '../skills/skill-manager';
import { describeSkill } from '../skills/skill-now';
import { SkillPreSetCell } from './skill-pre-set-cell';

const LIGHT_ROTATION_SECONDS = 4;
/** Seconds between two skills that appear. */
const SECONDS_BETWEEN_SKILLS = 0.12;
const CELL_SIZE = 132;
/** Scale of the light, so that it doesn't reach the next skill or the texts. */
const LIGHT_SCALE = 0.6;

/** Light that turns behind a new skill. */
class TurningLight extends Component {
  /**
   * Anchored at its middle, so that it turns around its own centre once that is placed in the
   * centre of the parent.
   */
  private readonly light = this.node.addChild(new Sprite({ texture: beamsTexture(), anchor: 0.5, scale: LIGHT_SCALE }));

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
  }

  onResize(width: number, height: number): void {
    this.light.position.set(width / 2, height / 2);
  }

  /**
   * Advances by elapsed time, so the speed doesn't depend on the frame rate: 0.1 seconds turn it
   * by 0.025 of a circle, about 0.157 radians.
   */
  update(seconds: number): void {
    this.light.rotation += (seconds / LIGHT_ROTATION_SECONDS) * 2 * Math.PI;
  }
}

/**
 * Prefers the model of the skill that the manager holds and falls back to the configuration. The
 * default id lets an empty list of skills pass through, so callers must expect no row.
 */
const skillRowOf = (id = 0) => SkillManager.getSkill(id)?.model ?? SkillManager.getSkillCfgByLvId(id, 0);

/** Dialog that shows the skills that the character has just learned. They move to the quick bar when it closes. */
export class NewSkillDlg extends BaseDialog<readonly number[]> {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Top';
  override closesOutside = true;
  private readonly card = new Column();
  private cells: SkillPreSetCell[] = [];

  view = () => this.card;

  override refresh(ids: readonly number[] = []): void {
    AudioManager.getInstance().playSound('learn.mp3');
    // Kept in the order of the ids, since the card picks its cells by index and preClose reads
    // them again.
    this.cells = ids.map((id) => {
      const cell = make(SkillPreSetCell, { size: CELL_SIZE });
      cell.init(id, 0);
      return cell;
    });
    // The description is shown for a single skill; several skills get just their names and
    // positions.
    const hasSeveral = ids.length > 1;
    const row = skillRowOf(ids[0]);
    this.card.replaceChildren(
      <GlowCard
        title={hasSeveral ? 'New Skills' : 'New Skill'}
        hint="Tap to return and auto-equip skills"
        onClose={this.onClickCloseBtn}
      >
        <Row gap={48} justify="center" style={{ flexWrap: 'wrap', paddingHorizontal: 30, paddingTop: 50 }}>
          {ids.map((id, i) => this.makeSkillItem(id, this.cells[i]!, i * SECONDS_BETWEEN_SKILLS))}
        </Row>
        {!hasSeveral && row && (
          <Label color={textColor.ink.text} align="center" text={describeSkill(row)} wrap style={{ maxWidth: 540 }} />
        )}
      </GlowCard>,
    );
  }

  /**
   * Measures the cells before the dialog closes, while they are still in place. The point 66, 66
   * is the middle of a cell of 132, converted to global coordinates.
   */
  override preClose(): void {
    const skills = this.cells.map(({ node, skillId: id }) => ({
      id,
      ...node.toGlobal({ x: CELL_SIZE / 2, y: CELL_SIZE / 2 }),
    }));
    EventCenter.instance.emit(EventType.NEWSKILL_ANI, skills);
  }

  private makeSkillItem(id: number, cell: SkillPreSetCell, wait: number): Component {
    const row = skillRowOf(id);
    const item = (
      <Column align="center" gap={20}>
        <Column>
          <TurningLight />
          {cell}
        </Column>
        <Label name="skillName" look="motto" color={textColor.ink.gold} text={row?.name ?? ''} />
        <Label look="bar" color={textColor.ink.text} text={row?.skillPosition ?? ''} />
      </Column>
    );
    // Hidden until its turn, or else all skills would be visible before their animation. Three
    // skills start after 0, 0.12 and 0.24 seconds.
    item.node.alpha = 0;
    item.scheduleOnce(() => appear(item.node, 'gain'), wait);
    return item;
  }
}
