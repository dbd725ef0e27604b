import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { guard } from '../../engine/report';
import { Registry } from '../registry';
import { MyComponent } from '../start/my-component';

/** Kinds of nodes that are reused, because they appear and disappear often. */
export const PoolType = {
  ItemCell: 'ItemCell',
  /** Reward cell in a list of tasks. */
  MaoXianItem: 'MaoXianItem',
  ActivityBtn: 'ActivityBtn',
  AreaSkillEff: 'AreaSkillEff',
  // Names that end with "UI" are for nodes of the interface, the others for nodes in the world.
  /** Number that shows damage or healing. */
  Blood: 'Blood',
  BloodUI: 'BloodUI',
  /** Bar of a skill that the player charges. */
  ChargPlayer: 'ChargPlayer',
  ChargPlayerUI: 'ChargPlayerUI',
  HeadPlayer: 'HeadPlayer',
  HeadPlayerUI: 'HeadPlayerUI',
  HeadNpc: 'HeadNpc',
  HeadMonster: 'HeadMonster',
  HeadFollower: 'HeadFollower',
  HeadFollowerUI: 'HeadFollowerUI',
  HeadCollect: 'HeadCollect',
  MonsterDead: 'MonsterDead',
  SelectedEff: 'SelectedEff',
  /** Stands for no pool: such a node isn't reused. */
  Default: 'Default',
} as const;
export type PoolType = keyof typeof PoolType;

interface PoolEntry {
  create: () => Component;
  /** Number of nodes that are created while the game loads. */
  prepare?: number;
}

export const pools = new Registry<PoolType, PoolEntry>();

/** Keeps unused nodes for their next use. Lives as long as the main scene. */
export class PoolManager extends MyComponent {
  private static instance?: PoolManager;
  private readonly freeNodes = new Map<PoolType, Set<Node>>();

  static getInstance(): PoolManager | undefined {
    return PoolManager.instance;
  }

  /** Returns a node from the pool, or a new one. `null` if nothing creates nodes of this kind. */
  static create(type: PoolType): Node | null {
    return PoolManager.instance?.takeNode(type) ?? pools.get(type)?.create().node ?? null;
  }

  static recycle(node: Node, type: PoolType): void {
    for (const component of node.components) (component as { unuse?: () => void }).unuse?.();
    if (PoolManager.instance) PoolManager.instance.storeNode(node, type);
    else node.destroy();
  }

  /** Gives `parent` exactly `count` nodes of a kind. The first ones stay, surplus ones return to the pool. */
  static createItemByCount(parent: Node, count: number, type: PoolType): void {
    const there = parent.nodes;
    for (const node of there.slice(count)) PoolManager.recycle(node, type);
    for (let i = there.length; i < count; i++) {
      const node = PoolManager.create(type);
      if (!node) return;
      node.visible = true;
      parent.addChild(node);
    }
  }

  override onLoad(): void {
    PoolManager.instance = this;
  }

  override onDestroy(): void {
    PoolManager.instance = undefined;
    for (const nodes of this.freeNodes.values()) for (const node of nodes) node.destroy();
  }

  initPool(done: () => void): void {
    for (const [type, { create, prepare = 0 }] of pools.entries()) {
      guard(`pool ${type}`, () => {
        for (let i = 0; i < prepare; i++) this.storeNode(create().node, type);
      });
    }
    done();
  }

  private takeNode(type: PoolType): Node | undefined {
    const nodes = this.freeNodesOf(type);
    for (const node of nodes) {
      nodes.delete(node);
      if (node.isValid) return node;
    }
    return undefined;
  }

  private storeNode(node: Node, type: PoolType): void {
    node.removeFromParent();
    this.freeNodesOf(type).add(node);
  }

  private freeNodesOf(type: PoolType): Set<Node> {
    const nodes = this.freeNodes.get(type) ?? new Set();
    this.freeNodes.set(type, nodes);
    return nodes;
  }
}
