/*
 * Connects the flight effects to the rest of the program as soon as it is imported. It exports
 * nothing, so it is imported for this effect alone, and that must happen before anyone looks up
 * these kinds or message S2C_118 arrives.
 */
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { effectKinds } from '../effects/kinds';
import { onDragonSkillPath } from './dash-path';
import { SkillBulletsEffect } from './skill-bullets-effect';
import { SkillDragEffect } from './skill-drag-effect';
import { SkillDragLightEffect } from './skill-drag-light-effect';
import { SkillFollowBulletsEffect } from './skill-follow-bullets-effect';
import { SkillMulTarBulletEffect } from './skill-mul-tar-bullet-effect';

effectKinds.add('projectile', SkillBulletsEffect.play);
effectKinds.add('seeker', SkillFollowBulletsEffect.play);
effectKinds.add('volley', SkillMulTarBulletEffect.play);
effectKinds.add('beam', SkillDragEffect.play);
effectKinds.add('lightning', SkillDragLightEffect.play);

messages.add(MsgId.S2C_118, 'SkillNetworkManager', onDragonSkillPath);
