import type { Callback } from '#types/definitions';

interface SwitchData {
  /** The name of the setting, for screen readers. */
  label: string;
  isOn: boolean;
  /** The colour of the track while the switch is on. */
  color?: string;
  /** Called with the new state after each tap and each drag of the knob. */
  onFlip: Callback;
}

/** An on/off switch that can be tapped or dragged. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.OnOffSwitchScript',
  $dependencies: ['modules.kormex.js.DragWidgets', 'vanto.touch.Gesture'],
  $fields: {} as { data: SwitchData },
  $prototype: {
    $viewReady(): void {
      const knob = this._findSwitch().find('.onoffswitch-switch');
      knob.draggable({
        axis: 'x',
        containment: 'parent',
        // A shorter movement counts as a tap.
        distance: vanto.touch.Gesture.MARGIN + 1,
        stop: () => {
          knob.css('left', '');
          this.flip();
        },
      });
    },
    _findSwitch(): JQuery {
      return jQuery(`#${this.$getId('switch')}`);
    },

    flip(): void {
      const { data } = this;
      data.isOn = !data.isOn;
      this._findSwitch().toggleClass('isOn', data.isOn);
      this.$callback(data.onFlip, data.isOn);
    },
  },
});
