const HORIZONTAL = 1;
const VERTICAL = 2;
const COMPOSITE = 3;

interface PropertyDescription {
  /** The axis against which percentages and physical units are measured. */
  orientation?: number;
  /** What a composite property sets, in the order left, right, bottom, top. */
  subProperties?: string[];
  percentNotAdmitted?: boolean;
  /** A property of the element itself, not of its style. */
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
  // Percentages of margins and paddings refer to a width on every side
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

/** The lengths that can be animated, and the units of lengths. */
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
