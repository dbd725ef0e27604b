import { addSkins, shape } from '../../ui/kit/skins';

const roomSkins = addSkins({
  /** Sign of the button that removes a member from the team. */
  goes: {
    radius: 14,
    width: 28,
    height: 28,
    layers: [
      shape('#4F1219', 3),
      shape(['#EF7C64', '#C23F37']),
      { kind: 'path', d: 'M8 14H20', line: '#FFFEF6', size: 4 },
    ],
  },
});

type RoomSkins = typeof roomSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends RoomSkins {}
}
