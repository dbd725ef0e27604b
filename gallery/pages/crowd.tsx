import { Graphics } from 'pixi.js';
import { NET_ATT } from '../../src/core/record/net-att';
import { make } from '../../src/engine/make';
import type { Node } from '../../src/engine/node';
import type { Touch, TouchListener } from '../../src/engine/touch/touch';
import { Box, Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Checkbox } from '../../src/ui/kit/form';
import { Label } from '../../src/ui/kit/label';
import { textColor } from '../../src/ui/kit/theme';
import { type Point, ThingUtils } from '../../src/world/geometry/thing-utils';
import { zoneTable } from '../../src/world/maps/map-tables';
import { WorldScene } from '../../src/world/scene/world-scene';
import type { Thing } from '../../src/world/things/thing';
import { ThingManager } from '../../src/world/things/thing-manager';
import { change, kinds, remove, ride, send } from '../crowd';
import type { Page } from '../page';

/** The world itself, not an arena. */
class Meadow extends WorldScene {
  override readonly isArena = false;
}

/** A piece of the first map. A touch chooses whom it hits, or sends the chosen one to where it lands. */
class Ground extends Box implements TouchListener {
  readonly scene = new Meadow();
  onGround?: (cell: Point) => void;
  onThing?: (thing: Thing) => void;
  private readonly window = new Graphics();

  constructor(node?: Node) {
    super(node);
    this.node.clipsTouch = true;
    this.node.blocksTouch = true;
    this.node.addChild(this.window, this.scene.node);
    this.node.mask = this.window;
  }

  override onResize(width: number, height: number): void {
    this.window.clear().rect(0, 0, width, height).fill('#FFFFFF');
  }

  onTouchEnd({ x, y }: Touch): void {
    const thing = ThingManager.instance.getTouchThing({ x, y });
    const place = this.scene.mapNode.toLocal({ x, y });
    if (thing) this.onThing?.(thing);
    else this.onGround?.(ThingUtils.pixesPos2LogicPos(place.x, place.y));
  }
}

const health = (thing: Thing, part: number): Record<number, string> => {
  const bag = thing.getData();
  const now = bag.getNumber(NET_ATT.net_currHp) + bag.getNumber(NET_ATT.net_maxHp) * part;
  return { [NET_ATT.net_currHp]: String(Math.max(1, Math.min(now, bag.getNumber(NET_ATT.net_maxHp)))) };
};

/** What may happen to the chosen one. */
const deeds: Readonly<Record<string, (thing: Thing) => void>> = {
  Hurt(thing) {
    thing.notifyHit(0);
    change(thing.id, health(thing, -0.2));
  },
  Heal: (thing) => change(thing.id, health(thing, 0.3)),
  Kill: (thing) => change(thing.id, { [NET_ATT.net_currHp]: '0', [NET_ATT.net_dead]: '1' }),
  Revive: (thing) => change(thing.id, { [NET_ATT.net_dead]: '0', ...health(thing, 1) }),
  Strike: (thing) => thing.notifyUseSkill('attack', { id: 1, skillType: 1, rangeType: 0 }, thing.node.x, thing.node.y),
  Hurry: (thing) =>
    change(thing.id, { [NET_ATT.net_speed]: thing.getData().getNumber(NET_ATT.net_speed) > 250 ? '20000' : '40000' }),
  Ride: ride,
  Remove: ({ id }) => remove(id),
};

/** All who live in the world, without a server: they are put on a map, walk, are hurt, die and come back. */
class Crowd extends Column {
  private readonly ground = make(Ground, { name: 'ground', grow: 1 });
  private readonly news = make(Label, { name: 'news', color: textColor.vellum.muted, text: 'Put somebody on the map' });
  private chosen = '';
  private isLate = false;

  view = () => {
    this.gap = 12;
    this.grow = 1;
    return [
      this.ground,
      this.news,
      <Row gap={10} style={{ flexWrap: 'wrap' }}>
        {Object.keys(kinds).map((kind) => (
          <Button name={kind} text={kind} size="small" onTap={() => this.put(kind)} />
        ))}
      </Row>,
      <Row gap={10} style={{ flexWrap: 'wrap' }}>
        {Object.entries(deeds).map(([deed, run]) => (
          <Button name={deed} text={deed} size="small" look="secondary" onTap={() => this.thing && run(this.thing)} />
        ))}
      </Row>,
      <Row gap={24}>
        <Checkbox
          name="late"
          text="Messages come unevenly"
          onChange={(isOn) => Object.assign(this, { isLate: isOn })}
        />
        <Button name="btnMany" text="30 who stroll" size="small" onTap={() => this.putMany()} />
      </Row>,
    ];
  };

  override onLoad(): void {
    const { scene } = this.ground;
    const zone = zoneTable.all()[0]!;
    const [x = 0, y = 0] = zone.inPoints;
    ThingManager.instance.open(scene);
    scene.map.open(zone.resId, () => ThingManager.instance.setOf()?.refreshCells());
    scene.camera.lookAt(ThingUtils.logicPos2PixesPos(x, y));
    this.ground.onThing = (thing) => this.choose(thing);
    this.ground.onGround = (cell) => this.thing && send(this.thing, cell, this.lateness);
  }

  private get thing(): Thing | undefined {
    return ThingManager.instance.getThing(this.chosen);
  }

  private readonly lateness = (): number => (this.isLate ? 50 + Math.random() * 100 : 50);

  private choose(thing: Thing): void {
    this.thing?.doSelected(false);
    this.chosen = thing.id;
    thing.doSelected(true);
    this.news.text = `${thing.getData().getString(NET_ATT.net_name)}: tap the ground`;
  }

  /** On a free cell in view. */
  private anyCell(): Point {
    const { camera, map } = this.ground.scene;
    const { x, y, width, height } = camera.view;
    for (;;) {
      const place = { x: x + width * (0.15 + 0.7 * Math.random()), y: y + height * (0.2 + 0.7 * Math.random()) };
      const cell = ThingUtils.pixesPos2LogicPos(place.x, place.y);
      if (!map.getLogicBlock(cell.x, cell.y)) return cell;
    }
  }

  private put(kind: string): Thing | undefined {
    const thing = ThingManager.instance.getThing(kinds[kind]!(this.anyCell(), this.chosen));
    if (thing && kind !== 'Pet') this.choose(thing);
    return thing;
  }

  private putMany(): void {
    for (let i = 0; i < 30; i++) {
      const thing = this.put(i % 3 ? 'Monster' : 'Player');
      thing?.schedule(() => !thing.isDead() && send(thing, this.anyCell(), this.lateness), 3 + Math.random() * 4);
    }
  }
}

export const page: Page = { title: 'Crowd', place: 42, make: () => <Crowd /> };
