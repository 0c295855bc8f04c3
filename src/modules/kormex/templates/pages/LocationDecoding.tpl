/* Lists the places that match a search, so that the traveller can select one. */
{Template {
  $classpath: "modules.kormex.templates.pages.LocationDecoding",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.LocationStyle", "modules.kormex.templates.css.ELocationDecodingStyle"],
  $macrolibs: { placeRows: "modules.kormex.templates.lib.PlaceRows" }
}}

{macro main()}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper" class="suggestions">
      <div class="suggestion coloredPageElement" role="heading" aria-level="2">${data.message|escapeforhtml} ${data.cityName|escapeforhtml}</div>
      {call placeRows.rows(createPlaceRows(), this)/}
    </div>
  </div>
{/macro}

{/Template}
