import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { guard } from '../../engine/report';
import { Registry } from '../registry';
import { MyComponent } from '../start/my-component';

/** What comes and goes so often that its nodes are used again. */
export const PoolType = {
  ItemCell: 'ItemCell',
  /** Reward cell of task lists. */
  MaoXianItem: 'MaoXianItem',
  ActivityBtn: 'ActivityBtn',
  AreaSkillEff: 'AreaSkillEff',
  // Names that end with UI stand on the interface, the others in the world.
  /** Number of a damage or a healing. */
  Blood: 'Blood',
  BloodUI: 'BloodUI',
  /** Bar of a skill that charges. */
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
  /** None: such a thing has no node in a pool. */
  Default: 'Default',
} as const;
export type PoolType = keyof typeof PoolType;

interface Kind {
  create: () => Component;
  /** How many are made while the game loads. */
  prepare?: number;
}

export const pools = new Registry<PoolType, Kind>();

/** Nodes that wait for their next use. They live as long as the main scene. */
export class PoolManager extends MyComponent {
  private static instance?: PoolManager;
  private readonly waiting = new Map<PoolType, Set<Node>>();

  static getInstance(): PoolManager | undefined {
    return PoolManager.instance;
  }

  /** A node as it was given back, or a new one. Nothing for a kind that nobody makes. */
  static create(type: PoolType): Node | null {
    return PoolManager.instance?.take(type) ?? pools.get(type)?.create().node ?? null;
  }

  static recycle(node: Node, type: PoolType): void {
    for (const component of node.components) (component as { unuse?: () => void }).unuse?.();
    if (PoolManager.instance) PoolManager.instance.keep(node, type);
    else node.destroy();
  }

  /** Gives `parent` exactly so many nodes of the kind: the first ones stay, surplus ones go back to the pool. */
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
    for (const nodes of this.waiting.values()) for (const node of nodes) node.destroy();
  }

  initPool(done: () => void): void {
    for (const [type, { create, prepare = 0 }] of pools.entries()) {
      guard(`pool ${type}`, () => {
        for (let i = 0; i < prepare; i++) this.keep(create().node, type);
      });
    }
    done();
  }

  private take(type: PoolType): Node | undefined {
    const nodes = this.waitingOf(type);
    for (const node of nodes) {
      nodes.delete(node);
      if (node.isValid) return node;
    }
    return undefined;
  }

  private keep(node: Node, type: PoolType): void {
    node.removeFromParent();
    this.waitingOf(type).add(node);
  }

  private waitingOf(type: PoolType): Set<Node> {
    const nodes = this.waiting.get(type) ?? new Set();
    this.waiting.set(type, nodes);
    return nodes;
  }
}
