/*
 * Puts characters on a meadow and lets the user act on the one that is selected. The page
 * remembers just the id of this character and looks it up in ThingManager whenever it is needed.
 * The buttons come from two tables, one of kinds to add and one of deeds, so a new entry there
 * gets its button without a change to the view. Deeds mostly work by writing attributes, which are
 * passed as text.
 */
import { NET_ATT } from '../../src/core/record/net-att';
import { make } from '../../src/engine/make';
import { Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Checkbox } from '../../src/ui/kit/form';
import { Label } from '../../src/ui/kit/label';
import { textColor } from '../../src/ui/kit/theme';
import { type Point, ThingUtils } from '../../src/world/geometry/thing-utils';
import type { Thing } from '../../src/world/things/thing';
import { ThingManager } from '../../src/world/things/thing-manager';
import { addByKind, changeAttributes, removeThing, toggleMount, walkTo } from '../crowd';
import { Meadow } from '../meadow';
import type { Page } from '../page';

/**
 * Computes the health after a change by a part of the maximum, kept between 1 and the maximum.
 * With a maximum of 500, a health of 80 and a part of -0.2 the sum is -20, so the result is 1; 400
 * with a part of 0.3 gives 550 and is cut to 500. Hurting therefore never brings health to 0.
 */
const healthAfter = (thing: Thing, part: number): Record<number, string> => {
  const bag = thing.getData();
  const now = bag.getNumber(NET_ATT.net_currHp) + bag.getNumber(NET_ATT.net_maxHp) * part;
  return { [NET_ATT.net_currHp]: String(Math.max(1, Math.min(now, bag.getNumber(NET_ATT.net_maxHp)))) };
};

/** Buttons that do something to the selected character. */
const actions: Readonly<Record<string, (thing: Thing) => void>> = {
  Hurt(thing) {
    thing.notifyHit(0);
    changeAttributes(thing.id, healthAfter(thing, -0.2));
  },
  Heal: (thing) => changeAttributes(thing.id, healthAfter(thing, 0.3)),
  // Health and the death mark are written together, since healthAfter cannot reach 0.
  Kill: (thing) => changeAttributes(thing.id, { [NET_ATT.net_currHp]: '0', [NET_ATT.net_dead]: '1' }),
  // Adding the whole maximum and cutting at it gives full health, whatever was left before.
  Revive: (thing) => changeAttributes(thing.id, { [NET_ATT.net_dead]: '0', ...healthAfter(thing, 1) }),
  Strike: (thing) => thing.notifyUseSkill('attack', { id: 1, skillType: 1, rangeType: 0 }, thing.node.x, thing.node.y),
  Hurry: (thing) =>
    changeAttributes(thing.id, {
      [NET_ATT.net_speed]: thing.getData().getNumber(NET_ATT.net_speed) > 250 ? '20000' : '40000',
    }),
  Ride: toggleMount,
  Remove: ({ id }) => removeThing(id),
};

/** Players, monsters and things in the world, without a server: they can be added, walk, get hurt, die and revive. */
class Crowd extends Column {
  private readonly ground = make(Meadow, { name: 'ground', grow: 1 });
  private readonly news = make(Label, { name: 'news', color: textColor.vellum.muted, text: 'Put somebody on the map' });
  /**
   * May name a character that is no longer there. The lookup then gives undefined, and the deeds
   * and walks are skipped.
   */
  private selectedId = '';
  private isLate = false;

  view = () => {
    this.gap = 12;
    this.grow = 1;
    return [
      this.ground,
      this.news,
      <Row gap={10} style={{ flexWrap: 'wrap' }}>
        {Object.keys(addByKind).map((kind) => (
          <Button name={kind} text={kind} size="small" onTap={() => this.put(kind)} />
        ))}
      </Row>,
      <Row gap={10} style={{ flexWrap: 'wrap' }}>
        {Object.entries(actions).map(([deed, run]) => (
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
    this.ground.onThingTap = (thing) => this.choose(thing);
    this.ground.onGroundTap = (cell) => this.thing && walkTo(this.thing, cell, this.messageDelay);
  }

  private get thing(): Thing | undefined {
    return ThingManager.instance.getThing(this.selectedId);
  }

  /**
   * Passed on as a function, so each call reads the checkbox anew and draws its own delay: 50 when
   * even, otherwise from 50 up to 150.
   */
  private readonly messageDelay = (): number => (this.isLate ? 50 + Math.random() * 100 : 50);

  private choose(thing: Thing): void {
    // The old character has to be deselected before the id changes, because the getter finds it by
    // that id.
    this.thing?.doSelected(false);
    this.selectedId = thing.id;
    thing.doSelected(true);
    this.news.text = `${thing.getData().getString(NET_ATT.net_name)}: tap the ground`;
  }

  /** Returns a random free cell in view. */
  private randomFreeCell(): Point {
    const { camera, map } = this.ground.scene;
    const { x, y, width, height } = camera.view;
    // Tries places from 15% to 85% of the view's width and 20% to 90% of its height, which keeps
    // new characters off the edges. The loop ends only on a cell that is not blocked, so this part
    // of the view must contain one.
    for (;;) {
      const place = { x: x + width * (0.15 + 0.7 * Math.random()), y: y + height * (0.2 + 0.7 * Math.random()) };
      const cell = ThingUtils.pixesPos2LogicPos(place.x, place.y);
      if (!map.getLogicBlock(cell.x, cell.y)) return cell;
    }
  }

  private put(kind: string): Thing | undefined {
    const thing = ThingManager.instance.getThing(addByKind[kind]!(this.randomFreeCell(), this.selectedId));
    // A pet is not selected, so the buttons keep acting on the character chosen before.
    if (thing && kind !== 'Pet') this.choose(thing);
    return thing;
  }

  private putMany(): void {
    for (let i = 0; i < 30; i++) {
      // Every third one is a player, which makes 10 players and 20 monsters.
      const thing = this.put(i % 3 ? 'Monster' : 'Player');
      thing?.schedule(
        () => !thing.isDead() && walkTo(thing, this.randomFreeCell(), this.messageDelay),
        3 + Math.random() * 4,
      );
    }
  }
}

export const page: Page = { title: 'Crowd', place: 42, make: () => <Crowd /> };
