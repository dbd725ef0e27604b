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

/** Coins for NPCs with quests, by the picture over their heads. The quest tracker shows the same coins. */
const questSigns: Readonly<Record<string, SkinName>> = {
  task_main_submit: 'questMainDone',
  task_branch_submit: 'questSideDone',
  task_repeat_submit: 'questDailyDone',
  task_main_jiequ: 'questMainNew',
  task_branch_jiequ: 'questSideNew',
  task_repeat_jiequ: 'questDailyNew',
  task_main_ing: 'questMainBusy',
  task_branch_ing: 'questSideBusy',
};

/** Sizes in pixels. Larger dots lie over smaller ones. */
const DOT_SIZE = 14;
const QUEST_COIN_SIZE = 26;
const GATE_DOT_SIZE = 28;

/** Positions of the gates of a map, in pixels of the map. */
export const gatesOn = (map: string): Point[] =>
  transferTable
    .all()
    .filter(({ mapId, ignore }) => mapId === map && ignore !== 1)
    .map(({ currX, currY }) => ThingUtils.logicPos2PixesPos(currX, currY));

/** Skin for a figure on the mini-map. `undefined`: the figure isn't shown. */
function dotSkinOf(thing: Thing): SkinName | undefined {
  const { type } = thing;
  if (type === THING_NPC)
    return questSigns[thing.getData().getString(NET_ATT.net_title).replace('.png', '')] ?? 'folkDot';
  if (type !== THING_USER && type !== THING_CLONE && type !== THING_MONSTER) return undefined;
  if (thing.isDead()) return undefined;
  if (thing.getData().getNumber(NET_ATT.net_pk_relation) === PK_RELATION.ENEMY) return 'redDot';
  return type === THING_MONSTER ? undefined : 'blueDot';
}

/** Dots on the mini-map for everybody who is near. The sprites are reused. */
export class MapDots {
  private readonly sprites: Sprite[] = [];
  gates: readonly Point[] = [];

  constructor(private readonly parent: Node) {}

  /**
   * Updates all dots. `place` converts a position to one on the mini-map, or returns `undefined` if it isn't visible
   * there.
   */
  updateDots(place: (at: Point) => Point | undefined): void {
    let used = 0;
    for (const gate of this.gates) {
      const at = place(gate);
      if (at) this.setDot(used++, iconTexture('gate', GATE_DOT_SIZE), GATE_DOT_SIZE, at);
    }
    for (const thing of ThingManager.instance.getThingByType(0)) {
      const skin = thing.id !== GlobalData.selfId && dotSkinOf(thing);
      const at = skin && place(thing.node);
      if (at) this.setDot(used++, skinTexture(skin), skin.startsWith('quest') ? QUEST_COIN_SIZE : DOT_SIZE, at);
    }
    for (const dot of this.sprites.slice(used)) dot.visible = false;
  }

  private setDot(i: number, texture: Sprite['texture'], size: number, { x, y }: Point): void {
    this.sprites[i] ??= this.parent.addChild(new Sprite({ anchor: 0.5 }));
    const dot = this.sprites[i];
    dot.texture = texture;
    dot.setSize(size);
    dot.position.set(x, y);
    dot.zIndex = size;
    dot.visible = true;
  }
}
