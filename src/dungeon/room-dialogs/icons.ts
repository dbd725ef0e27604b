import '../../world/heads/icons';
import { addIcons } from '../../ui/kit/icon-names';

const roomIcons = addIcons({
  // Duties of the members in a team.
  dutyGuard: ['shield', 'vellum'],
  dutyHeal: ['hearts', 'vellum'],
  dutyStrike: ['gladius', 'vellum'],
  support: ['life-support', 'sapphire'],

  // Team modes, and ways to share loot.
  leader: ['queen-crown', 'gold'],
  together: ['three-friends', 'mint'],
  dice: ['rolling-dices', 'vellum'],
  personal: ['person', 'mint'],
  alone: ['wolf-head', 'steel'],
});

type RoomIcons = typeof roomIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends RoomIcons {}
}
