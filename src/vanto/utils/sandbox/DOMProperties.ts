/**
 * Decides whether template scripts can read or write a property of an element. The tables list
 * names by access code, and on loading `index` turns them into maps, which serve all lookups. A
 * code has one character for reading and one for writing, with "-" for a refusal, and the two
 * predicates each test one of them. What no table lists is refused both ways.
 */
type Access = 'rw' | 'r-' | '--';

/**
 * The properties that template scripts can access on every element. `rw` lists those that can be read and written, `r-`
 * those that can only be read.
 */
const general: Partial<Record<Access, string>> = {
  rw: 'accessKey className dir lang scrollLeft scrollTop tabIndex title',
  'r-':
    'baseURI clientHeight clientWidth id innerHTML localName namespaceURI nodeName nodeType nodeValue offsetHeight ' +
    'offsetLeft offsetTop offsetWidth prefix schemaTypeInfo scrollHeight scrollWidth style tagName textContent',
};

/**
 * Shared by TD and TH, so a change applies to both.
 */
const cellProperties = { rw: 'abbr axis ch chOff colSpan headers rowSpan vAlign', 'r-': 'cellIndex' };

/** The additional properties that template scripts can access on elements with certain tags. */
const propertiesByTag: Record<string, Partial<Record<Access, string>>> = {
  A: { rw: 'charset href hreflang name rel rev target type' },
  AREA: { rw: 'alt coords hash host hostname href noHref pathname port protocol search shape target' },
  BUTTON: { rw: 'disabled name type value' },
  FORM: { rw: 'acceptCharset action enctype method name target', 'r-': 'length' },
  IFRAME: { rw: 'align frameBorder height longDesc marginHeight marginWidth name noResize scrolling src width' },
  IMG: {
    rw: 'align alt border height hspace longDesc lowsrc name src useMap vspace width',
    'r-': 'complete naturalWidth naturalHeight',
  },
  INPUT: {
    rw: 'accept checked defaultChecked defaultValue disabled maxLength name readOnly size value',
    'r-': 'type',
  },
  OPTION: { rw: 'defaultSelected disabled index selected text value' },
  SELECT: { rw: 'disabled multiple name selectedIndex size value', 'r-': 'length type' },
  TABLE: { rw: 'cellPadding cellSpacing frame rules summary' },
  TD: cellProperties,
  TEXTAREA: { rw: 'cols defaultValue disabled name readOnly rows value', 'r-': 'type' },
  TH: cellProperties,
  TR: { rw: 'ch chOff vAlign', 'r-': 'rowIndex sectionRowIndex' },
};

/**
 * Turns `{ rw: 'name type', 'r-': 'length' }` into name → rw, type → rw and length → r-. Names
 * must be separated by exactly one space. A name in both lists gets the access of the later one.
 */
function index(table: Partial<Record<Access, string>>): Map<string, Access> {
  const properties = new Map<string, Access>();
  for (const [access, names] of Object.entries(table)) {
    for (const name of names.split(' ')) properties.set(name, access as Access);
  }
  return properties;
}

/**
 * Built once on loading, so later changes to the tables have no effect.
 */
const generalAccess = index(general);
const accessByTag = new Map(Object.entries(propertiesByTag).map(([tag, table]) => [tag, index(table)]));

/** Defines which properties of an element the scripts of templates may read and write. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.sandbox.DOMProperties',
  $singleton: true,
  $prototype: {
    // The general table wins over that of the tag. The tag can have any case, but the property
    // must match exactly: "type" of "input" gives "r-", "href" of "div" gives "--". As the lookups
    // use maps, inherited names such as "constructor" aren't found either.
    getPropertyAccess(tag: string, property: string): Access {
      return generalAccess.get(property) ?? accessByTag.get(tag.toUpperCase())?.get(property) ?? '--';
    },
    isReadSafe(tag: string, property: string): boolean {
      return this.getPropertyAccess(tag, property)[0] === 'r';
    },
    // True for `title`, which is "rw", but false for `id`, which is "r-".
    isWriteSafe(tag: string, property: string): boolean {
      return this.getPropertyAccess(tag, property)[1] === 'w';
    },
  },
});
