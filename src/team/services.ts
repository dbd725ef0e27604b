import { questions } from '../core/questions';

/** What raids, hosting and their kin ask of the rooms above them, each with what holds until one of them answers. */
export const teamServices = questions({
  /** The silver privilege, with which he travels for nothing while he is hosted: −1 as long as he hasn't got it. */
  silverPrivilege: (): number => -1,
});
