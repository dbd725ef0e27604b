import type { Role } from '../characters/role.ts';
import type { Item } from '../items/goods.ts';

export interface Letter {
  /** 0: personal, 1: from the system. */
  box: 0 | 1;
  sender: string;
  title: string;
  /** With markup. */
  text: string;
  items?: readonly Item[];
}

/** Puts a letter into somebody's mailbox. */
export function post(_role: Role, _letter: Letter): void {}
