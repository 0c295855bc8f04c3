{Template {
  $classpath: "packing.List",
  $hasScript: true,
  $css: ["packing.ListStyle"]
}}

  {macro main()}
    <h1>Packing list</h1>
    // This section is refreshed when the list or one of its things changes.
    {section { id: "count", type: "p", macro: "count", bindRefreshTo: [{ inside: data, to: "things" }] }/}
    // This section is refreshed only when `data.things` is replaced by another list.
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
          // A tap refreshes this mark, but not the whole list.
          {section { type: "span", macro: { name: "mark", args: [thing] }, bindRefreshTo: [{ inside: thing, to: "isPacked" }] }/}
        </button>
      </li>
    {/foreach}
  {/macro}

  {macro mark(thing)}
    {if thing.isPacked}packed{/if}
  {/macro}

{/Template}
