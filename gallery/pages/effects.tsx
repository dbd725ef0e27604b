import { describeSkill } from '../../src/combat/skills/skill-now';
import { type SkillDataRow, skillTable } from '../../src/combat/skills/skill-table';
import { PK_RELATION, ThingType, VOCATION } from '../../src/core/constants/codes';
import { NET_ATT } from '../../src/core/record/net-att';
import { frameRate } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { ScrollView } from '../../src/engine/scroll/scroll-view';
import { Column, Row } from '../../src/ui/kit/box';
import { Checkbox } from '../../src/ui/kit/form';
import { Label } from '../../src/ui/kit/label';
import { Medallion, type SkillKind } from '../../src/ui/kit/medallion';
import { textColor } from '../../src/ui/kit/theme';
import { Tab } from '../../src/ui/widgets/tab';
import { CELL_SIZE, ThingUtils } from '../../src/world/geometry/thing-utils';
import { trapTable } from '../../src/world/things/tables';
import type { Thing } from '../../src/world/things/thing';
import { ThingManager } from '../../src/world/things/thing-manager';
import { isHealing, sendCast } from '../casting';
import { addMonster, addPlayer, removeThing } from '../crowd';
import { Meadow } from '../meadow';
import type { Page } from '../page';
import { pictureUrl } from '../pictures';

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;
const MONSTERS = -1;
const casters = { Warrior: WARRIOR, Mage: MAGE, Priest: PRIEST, Rogue: ROGUE, Hunter: HUNTER, Paladin: PALADIN };
const groups = Object.entries({ ...casters, Others: MONSTERS });
const speeds = [1, 0.5, 0.1];
const MAX_TARGETS = 5;
const BOSS_ID = '20006';
const HOPPER_ID = 'M100001';
/** Seconds until a newly added character is visible. */
const ARRIVAL_SECONDS = 1.5;

/** Cells of the targets relative to the caster. The first one stands straight ahead. */
const targetCells: readonly (readonly [across: number, down: number])[] = [
  [4, 0],
  [5, -2],
  [5, 2],
  [7, -1],
  [7, 1],
];
/** Maximum distance in cells of melee skills, and the number of cells by which their caster stands nearer. */
const MELEE_DISTANCE = 12;
const CELLS_CLOSER = 2;

const thingOf = (id: string): Thing => ThingManager.instance.getThing(id)!;

/** Casts any skill at any number of targets, in both directions, and in slow motion. */
class Effects extends Column {
  private readonly meadow = make(Meadow, { name: 'meadow', grow: 1 });
  private readonly news = make(Label, {
    name: 'news',
    look: 'small',
    color: textColor.vellum.muted,
    text: 'Tap a skill',
    wrap: true,
    maxLines: 1,
  });
  private readonly group = make(Tab, { look: 'inner', tabs: groups.map(([name]) => name) });
  private readonly book = make(ScrollView, {
    name: 'skills',
    style: { height: 214 },
    contentStyle: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, paddingVertical: 6 },
  });
  private readonly count = make(Tab, {
    look: 'inner',
    tabs: Array.from({ length: MAX_TARGETS }, (_, i) => `${i + 1}`),
    style: { marginHorizontal: -12 },
  });
  private readonly speed = make(Tab, { look: 'inner', tabs: ['Full', 'Half', 'Tenth'], style: { flexGrow: 1 } });
  private readonly left = make(Checkbox, { name: 'left', text: 'To the left' });
  /** Ids of the characters on the map. The first one is the caster. */
  private characterIds: string[] = [];
  private placedFor = '';
  private near = 0;

  view = () => {
    this.gap = 10;
    this.grow = 1;
    return [
      this.meadow,
      this.news,
      this.group,
      this.book,
      this.count,
      <Row gap={20}>
        {this.speed}
        {this.left}
      </Row>,
    ];
  };

  override onLoad(): void {
    this.group.bindSelectHandler(() => this.showBook());
    this.speed.bindSelectHandler((i) => Object.assign(frameRate, { speed: speeds[i]! }));
    this.showBook();
  }

  override onDestroy(): void {
    frameRate.speed = 1;
  }

  private showBook(): void {
    const [, vocation] = groups[this.group.selectIndex]!;
    const rows = skillTable.all().filter((row) => row.lv === 1 && Number(row.vocation[0]) === vocation);
    for (const node of this.book.content.nodes) node.destroy();
    this.book.children = rows.map((row) => (
      <Column name={row.name} align="center" gap={4} style={{ width: 106 }} onTap={() => this.cast(row, vocation)}>
        <Medallion
          size={64}
          skill={{ kind: row.colour as SkillKind, picture: pictureUrl(`skillicon/${row.skillImg}`) }}
        />
        <Label look="small" text={row.name} fit />
      </Column>
    ));
  }

  private cast(row: Readonly<SkillDataRow>, vocation: number): void {
    const isNew = this.placeCharacters(row, vocation);
    this.news.text = `${row.name} (${row.id}): ${describeSkill(row)}`;
    const [caster, ...others] = this.characterIds.map(thingOf) as [Thing, ...Thing[]];
    const isForHimself = row.mainAttrScope === 'T0' && !trapTable.get(`trap${row.realId}`);
    const cast = { row, caster, targets: isForHimself ? [caster] : others };
    // A dash moves the caster, so the characters have to be placed again.
    if (row.action.at(-1) === '1') this.placedFor = '';
    // The pictures of new characters are still loading.
    if (isNew) caster.scheduleOnce(() => sendCast(cast), ARRIVAL_SECONDS * frameRate.speed);
    else sendCast(cast);
  }

  /** Places the caster and the targets that the skill needs. Returns whether they are new. */
  private placeCharacters(row: Readonly<SkillDataRow>, vocation: number): boolean {
    const way = this.left.on ? -1 : 1;
    // Skills that the caster uses on himself have no distance: he stays where he is.
    if (row.distance) this.near = row.distance <= MELEE_DISTANCE ? CELLS_CLOSER : 0;
    const { near } = this;
    const isFoe = vocation !== MONSTERS && !isHealing(row) && row.mainAttrScope !== 'T3' && row.mainAttrScope !== 'T5';
    const count = this.count.selectIndex + 1;
    const wanted = [vocation, way, near, isFoe, count].join();
    if (wanted === this.placedFor) return false;
    this.placedFor = wanted;
    for (const id of this.characterIds) removeThing(id);
    const { x, y, width, height } = this.meadow.scene.camera.view;
    const middle = ThingUtils.pixesPos2LogicPos(x + width / 2 - way * (3 - near / 2) * CELL_SIZE, y + height * 0.55);
    const put = ([across, down]: (typeof targetCells)[number]): string => {
      const at = { x: middle.x + way * (across - near), y: middle.y + down };
      return isFoe ? addMonster(ThingType.THING_MONSTER, HOPPER_ID, at) : addPlayer(at);
    };
    const caster =
      vocation === MONSTERS ? addMonster(ThingType.THING_MONSTER, BOSS_ID, middle) : addPlayer(middle, vocation);
    this.characterIds = [caster, ...targetCells.slice(0, count).map(put)];
    // No character on this page is the player's own, so the monsters have to be marked as enemies.
    for (const one of this.characterIds.map(thingOf))
      if (one.type === ThingType.THING_MONSTER) one.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
    return true;
  }
}

export const page: Page = { title: 'Effects', place: 44, make: () => <Effects /> };
