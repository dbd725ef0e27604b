import type { Skeleton } from '@esotericsoftware/spine-pixi-v8';
import type { PointData } from 'pixi.js';
import type { Node } from '../node';

/** Nodes that follow the bones of a figure. */
export class Followers {
  private readonly bones = new Map<Node, string>();

  constructor(private readonly parent: Node) {}

  add(node: Node, bone: string): void {
    this.parent.addChild(node);
    this.bones.set(node, bone);
  }

  /** Moves each node to its bone. The second argument is the position of the figure. */
  moveToBones(skeleton: Skeleton, { x, y }: PointData): void {
    for (const [node, name] of this.bones) {
      const bone = skeleton.findBone(name)?.appliedPose;
      if (node.parent !== this.parent) {
        this.bones.delete(node);
      } else if (bone) {
        node.position.set(x + bone.worldX, y + bone.worldY);
        node.rotation = Math.atan2(bone.c, bone.a);
      }
    }
  }
}
