import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { Node } from '../../engine/node';
import { Sprite } from '../../engine/pictures/sprite';
import type { SkinName } from '../../ui/kit/skins';
import { iconTexture, skinTexture } from '../../ui/kit/textures';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import { transferTable } from '../../world/maps/map-tables';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';

const { THING_USER, THING_CLONE, THING_MONSTER, THING_NPC } = ThingType;

/** What hangs over a person, as the coin that the tracker shows too. */
const signs: Readonly<Record<string, SkinName>> = {
  task_main_submit: 'questMainDone',
  task_branch_submit: 'questSideDone',
  task_repeat_submit: 'questDailyDone',
  task_main_jiequ: 'questMainNew',
  task_branch_jiequ: 'questSideNew',
  task_repeat_jiequ: 'questDailyNew',
  task_main_ing: 'questMainBusy',
  task_branch_ing: 'questSideBusy',
};

/** The larger ones lie over the others. */
const DOT = 14;
const SIGN = 26;
const GATE = 28;

/** The gates of a map, in its pixels. */
export const gatesOn = (map: string): Point[] =>
  transferTable
    .all()
    .filter(({ mapId, ignore }) => mapId === map && ignore !== 1)
    .map(({ currX, currY }) => ThingUtils.logicPos2PixesPos(currX, currY));

/** How somebody is shown on the small map. */
function dotOf(thing: Thing): SkinName | undefined {
  const { type } = thing;
  if (type === THING_NPC) return signs[thing.getData().getString(NET_ATT.net_title).replace('.png', '')] ?? 'folkDot';
  if (type !== THING_USER && type !== THING_CLONE && type !== THING_MONSTER) return undefined;
  if (thing.isDead()) return undefined;
  if (thing.getData().getNumber(NET_ATT.net_pk_relation) === PK_RELATION.ENEMY) return 'redDot';
  return type === THING_MONSTER ? undefined : 'blueDot';
}

/** Whoever is near, on the small map. Dots are kept for the next look. */
export class Dots {
  private readonly all: Sprite[] = [];
  gates: readonly Point[] = [];

  constructor(private readonly parent: Node) {}

  /** `place` tells where somebody stands on the small map, when he can be seen there. */
  look(place: (at: Point) => Point | undefined): void {
    let used = 0;
    for (const gate of this.gates) {
      const at = place(gate);
      if (at) this.put(used++, iconTexture('gate', GATE), GATE, at);
    }
    for (const thing of ThingManager.instance.getThingByType(0)) {
      const skin = thing.id !== GlobalData.selfId && dotOf(thing);
      const at = skin && place(thing.node);
      if (at) this.put(used++, skinTexture(skin), skin.startsWith('quest') ? SIGN : DOT, at);
    }
    for (const dot of this.all.slice(used)) dot.visible = false;
  }

  private put(i: number, texture: Sprite['texture'], size: number, { x, y }: Point): void {
    this.all[i] ??= this.parent.addChild(new Sprite({ anchor: 0.5 }));
    const dot = this.all[i];
    dot.texture = texture;
    dot.setSize(size);
    dot.position.set(x, y);
    dot.zIndex = size;
    dot.visible = true;
  }
}
