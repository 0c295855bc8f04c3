{Template {
  $classpath: "modules.kormex.templates.pages.OutBound",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.BoundStyle", "modules.kormex.templates.css.PopUpStyle"],
  $templates: ["modules.kormex.templates.pages.Bound"]
}}

{macro main(pageId)}
  {var date = getBoundDate()/}
  <div id="${pageId|escapeforhtml}-body">
    <div class="boundTitle">
      <div>${formatRoute()|escapeforhtml}</div>
      {if date}<div class="boundDate">${readLocalTime(date)|dateformat:moduleRes.res.availabilities.pattern.FullDate|escapeforhtml}</div>{/if}
    </div>
    {call reminder()/}
    {@html:Template { classpath: "modules.kormex.templates.pages.Bound", data: { bounds: getBounds() } }/}
  </div>
{/macro}

/* Shows the selected outbound flight or train. Empty here; the page for the return overrides this macro. */
{macro reminder()}{/macro}

{/Template}
