import { GlobalConfig } from '../../core/global-config';

/** Anything that can be seen of a skill or a buff, until it is disposed. */
export abstract class SkillEffect {
  readonly uid = GlobalConfig.uid;
  /** By which an entity knows what goes along with it. */
  readonly name = `skillEffect${this.uid}`;

  /** `isArena`: it is shown in an arena, inside the interface. */
  constructor(readonly isArena = false) {}

  abstract dispose(): void;
}
