import { declareServices } from '../core/declare-services';

/**
 * Functions that raids, AFK hunting and similar features need from higher modules, with defaults until a feature
 * provides them.
 */
export const teamServices = declareServices({
  /**
   * State of the silver privilege, with which teleports are free during AFK hunting; -1: the player doesn't have the
   * privilege.
   */
  silverPrivilege: (): number => -1,
});
