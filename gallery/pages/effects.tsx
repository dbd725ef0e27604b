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
import { CELL, ThingUtils } from '../../src/world/geometry/thing-utils';
import { trapTable } from '../../src/world/things/tables';
import type { Thing } from '../../src/world/things/thing';
import { ThingManager } from '../../src/world/things/thing-manager';
import { heals, tellCast } from '../casting';
import { putMonster, putPlayer, remove } from '../crowd';
import { Meadow } from '../meadow';
import type { Page } from '../page';
import { picture } from '../pictures';

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;
const MONSTERS = -1;
const casters = { Warrior: WARRIOR, Mage: MAGE, Priest: PRIEST, Rogue: ROGUE, Hunter: HUNTER, Paladin: PALADIN };
const groups = Object.entries({ ...casters, Others: MONSTERS });
const speeds = [1, 0.5, 0.1];
const MOST = 5;
const LORD = '20006';
const HOPPER = 'M100001';
/** Seconds until somebody who comes is there to be seen. */
const ARRIVAL = 1.5;

/** Where the targets stand, in cells from the caster: the first straight ahead. */
const places: readonly (readonly [across: number, down: number])[] = [
  [4, 0],
  [5, -2],
  [5, 2],
  [7, -1],
  [7, 1],
];
/** Who strikes with a blade stands so many cells nearer. */
const REACH = 12;
const CLOSER = 2;

const thingOf = (id: string): Thing => ThingManager.instance.getThing(id)!;

/** Casts whatever there is, at anybody, on either side, and slowly enough to see how it is made. */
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
    tabs: Array.from({ length: MOST }, (_, i) => `${i + 1}`),
    style: { marginHorizontal: -12 },
  });
  private readonly speed = make(Tab, { look: 'inner', tabs: ['Full', 'Half', 'Tenth'], style: { flexGrow: 1 } });
  private readonly left = make(Checkbox, { name: 'left', text: 'To the left' });
  /** The caster first. */
  private people: string[] = [];
  private gathered = '';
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
        <Medallion size={64} skill={{ kind: row.colour as SkillKind, picture: picture(`skillicon/${row.skillImg}`) }} />
        <Label look="small" text={row.name} fit />
      </Column>
    ));
  }

  private cast(row: Readonly<SkillDataRow>, vocation: number): void {
    const isNew = this.gather(row, vocation);
    this.news.text = `${row.name} (${row.id}): ${describeSkill(row)}`;
    const [caster, ...others] = this.people.map(thingOf) as [Thing, ...Thing[]];
    const isForHimself = row.mainAttrScope === 'T0' && !trapTable.get(`trap${row.realId}`);
    const cast = { row, caster, targets: isForHimself ? [caster] : others };
    // A dash leads him away from his place.
    if (row.action.at(-1) === '1') this.gathered = '';
    // Their pictures are still on the way.
    if (isNew) caster.scheduleOnce(() => tellCast(cast), ARRIVAL * frameRate.speed);
    else tellCast(cast);
  }

  /** Whom the skill needs, and where. Tells whether anybody has just come. */
  private gather(row: Readonly<SkillDataRow>, vocation: number): boolean {
    const way = this.left.on ? -1 : 1;
    // What he does to himself reaches from anywhere.
    if (row.distance) this.near = row.distance <= REACH ? CLOSER : 0;
    const { near } = this;
    const isFoe = vocation !== MONSTERS && !heals(row) && row.mainAttrScope !== 'T3' && row.mainAttrScope !== 'T5';
    const count = this.count.selectIndex + 1;
    const wanted = [vocation, way, near, isFoe, count].join();
    if (wanted === this.gathered) return false;
    this.gathered = wanted;
    for (const id of this.people) remove(id);
    const { x, y, width, height } = this.meadow.scene.camera.view;
    const middle = ThingUtils.pixesPos2LogicPos(x + width / 2 - way * (3 - near / 2) * CELL, y + height * 0.55);
    const put = ([across, down]: (typeof places)[number]): string => {
      const at = { x: middle.x + way * (across - near), y: middle.y + down };
      return isFoe ? putMonster(ThingType.THING_MONSTER, HOPPER, at) : putPlayer(at);
    };
    const caster =
      vocation === MONSTERS ? putMonster(ThingType.THING_MONSTER, LORD, middle) : putPlayer(middle, vocation);
    this.people = [caster, ...places.slice(0, count).map(put)];
    // Nobody on this page plays himself: whom a player would fight has to be told.
    for (const one of this.people.map(thingOf))
      if (one.type === ThingType.THING_MONSTER) one.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
    return true;
  }
}

export const page: Page = { title: 'Effects', place: 44, make: () => <Effects /> };
