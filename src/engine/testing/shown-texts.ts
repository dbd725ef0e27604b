/*
 * Collects what the game's node tree displays, parents before children; a hidden node drops out
 * with everything below it, but the stage itself always counts.
 */
import { stage } from '../game';
import type { Node } from '../node';
import { Pressable } from '../touch/pressable';

/** All texts that are shown, in one line. */
export const shownTexts = (): string => textsIn(stage).join(' | ');

const textsIn = (node: Node): string[] =>
  node.isShown || node === stage
    ? [...node.components.flatMap((c) => ('text' in c ? String(c.text) : [])), ...node.nodes.flatMap(textsIn)]
    : [];

export const buttonNamed = (name: string): Pressable => stage.find(name)!.getComponent(Pressable)!;
