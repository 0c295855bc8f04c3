// The parts of jQuery that screens need; requests go through the framework
import 'jquery/src/attributes.js';
import 'jquery/src/core/parseHTML.js';
import 'jquery/src/core/ready.js';
import 'jquery/src/css/hiddenVisibleSelectors.js';
import 'jquery/src/data.js';
import 'jquery/src/dimensions.js';
import 'jquery/src/effects.js';
import 'jquery/src/event/trigger.js';
import 'jquery/src/manipulation.js';
import 'jquery/src/offset.js';
import 'jquery/src/selector.js';
import 'jquery/src/serialize.js';
import 'jquery/src/traversing.js';

export { jQuery as default } from 'jquery/src/core.js';
