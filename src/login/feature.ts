import './activities/register';
import './boot/register';
import './hot-update/register';
import './loading/register';
import './platform/register';
import './roles/register';
import './servers/register';
import './settings/register';
