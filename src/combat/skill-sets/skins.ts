import { addSkins, ring, shape, top } from '../../ui/kit/skins';
import { color, radius } from '../../ui/kit/theme';

const skillSetSkins = addSkins({
  /** Background behind the skills of a set. */
  setField: {
    radius: 16,
    layers: [shape(color.ink9, 3), shape(['#43558F', '#1F284F']), top(3, '#7C8BC2'), ring(2, color.gold5)],
  },
  /** Background of a skill that isn't learned yet. */
  skillUnlearned: {
    radius: 48,
    width: 96,
    height: 96,
    layers: [shape(color.ink9, 4), shape({ round: ['#8A90A6', '#444A60'], at: [0.5, 0.35], reach: 0.7 })],
  },
  /** Cover over a set that is still locked. */
  setMist: { radius: radius.row, layers: [shape('#F4EAD3D8')] },
});

type SkillSetSkins = typeof skillSetSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends SkillSetSkins {}
}
