const HORIZONTAL = 1;
const VERTICAL = 2;
const COMPOSITE = 3;

interface PropertyDescription {
  /** The axis along which percentages and physical units, such as centimetres, are converted to pixels. */
  orientation?: number;
  /** For a property such as `margin`, the properties of its sides, in the order left, right, bottom, top. */
  subProperties?: string[];
  percentNotAdmitted?: boolean;
  /**
   * True for a property of the element itself, such as `scrollTop`. Missing for a property of its style, such as
   * `width`.
   */
  notStyleProperty?: boolean;
}

const sides = ['Left', 'Right', 'Bottom', 'Top'];
const horizontal = { orientation: HORIZONTAL };
const vertical = { orientation: VERTICAL };
const composite = { orientation: COMPOSITE };
const percentNotAdmitted = true;
const notStyleProperty = true;

const properties: Record<string, PropertyDescription> = {
  backgroundPositionX: horizontal,
  backgroundPositionY: vertical,
  borderWidth: { ...composite, subProperties: sides.map((side) => `border${side}Width`), percentNotAdmitted },
  borderBottomWidth: { ...vertical, percentNotAdmitted },
  borderLeftWidth: { ...horizontal, percentNotAdmitted },
  borderRightWidth: { ...horizontal, percentNotAdmitted },
  borderTopWidth: { ...vertical, percentNotAdmitted },
  borderSpacing: { ...composite, percentNotAdmitted },
  // In CSS, percentages of margins and paddings refer to the width of the parent, even at the top and bottom.
  margin: { ...composite, subProperties: sides.map((side) => `margin${side}`) },
  marginBottom: horizontal,
  marginLeft: horizontal,
  marginRight: horizontal,
  marginTop: horizontal,
  opacity: { percentNotAdmitted },
  outlineWidth: { ...composite, percentNotAdmitted },
  padding: { ...composite, subProperties: sides.map((side) => `padding${side}`) },
  paddingBottom: horizontal,
  paddingLeft: horizontal,
  paddingRight: horizontal,
  paddingTop: horizontal,
  height: vertical,
  width: horizontal,
  maxHeight: vertical,
  maxWidth: horizontal,
  minHeight: vertical,
  minWidth: horizontal,
  fontSize: vertical,
  bottom: vertical,
  left: horizontal,
  right: horizontal,
  top: vertical,
  letterSpacing: { ...horizontal, percentNotAdmitted },
  wordSpacing: { ...horizontal, percentNotAdmitted },
  lineHeight: vertical,
  textIndent: horizontal,
  scrollTop: { ...vertical, notStyleProperty },
  scrollLeft: { ...horizontal, notStyleProperty },
};

/** Describes the properties that can be animated, and lists the units of lengths. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.css.PropertiesConfig',
  $singleton: true,
  $statics: {
    UNITS: ['em', '%', 'px', 'ex', 'cm', 'mm', 'in', 'pt', 'pc'],
    HORIZONTAL,
    VERTICAL,
    COMPOSITE,
    PROPERTIES: properties,
  },
});
