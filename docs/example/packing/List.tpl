{Template {
  $classpath: "packing.List",
  $hasScript: true,
  $css: ["packing.ListStyle"]
}}

  {macro main()}
    <h1>Packing list</h1>
    // Drawn again after every change in the list or in one of its things
    {section { id: "count", type: "p", macro: "count", bindRefreshTo: [{ inside: data, to: "things" }] }/}
    // Drawn again only when the data gets another list
    {section { id: "things", type: "ul", macro: "things", bindRefreshTo: [{ inside: data, to: "things", recursive: false }] }/}
    <form {on submit add/}>
      <input {id "name"/} aria-label="One more thing" placeholder="One more thing">
      <button>Add</button>
    </form>
  {/macro}

  {macro count()}
    ${countPacked()|escapeforhtml} of ${data.things.length|escapeforhtml} packed
  {/macro}

  {macro things()}
    {foreach thing inArray data.things}
      <li>
        <button type="button" {on click { fn: turn, args: thing }/}>
          ${thing.name|escapeforhtml}
          // A tap draws this mark again, and not the list
          {section { type: "span", macro: { name: "mark", args: [thing] }, bindRefreshTo: [{ inside: thing, to: "isPacked" }] }/}
        </button>
      </li>
    {/foreach}
  {/macro}

  {macro mark(thing)}
    {if thing.isPacked}packed{/if}
  {/macro}

{/Template}
