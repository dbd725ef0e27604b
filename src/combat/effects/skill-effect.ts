import { GlobalConfig } from '../../core/global-config';

/** Effect of a skill or a buff, visible until it is disposed. */
export abstract class SkillEffect {
  readonly uid = GlobalConfig.uid;
  /** Key of the effect on the entity to which it is attached. */
  readonly name = `skillEffect${this.uid}`;

  /** `isArena`: the effect is shown in an arena, inside the user interface. */
  constructor(readonly isArena = false) {}

  abstract dispose(): void;
}
