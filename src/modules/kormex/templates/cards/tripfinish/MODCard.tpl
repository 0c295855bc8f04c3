{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.MODCard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.FieldRowsStyle", "modules.kormex.templates.css.cards.MODCardStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fieldRows: "modules.kormex.templates.lib.FieldRows",
    helpButton: "modules.kormex.templates.lib.HelpButton",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro cardContent()}
  {if hasAirContent()}
    {section {
      id: "airMODSection",
      type: "div",
      macro: { name: "airMOD", args: ["1"] },
      bindRefreshTo: [{ inside: data.checkOutData, to: "airMOD", recursive: false }]
    }/}
    {if hasTwoDeliveries()}
      {section {
        id: "airMODSection2",
        type: "div",
        macro: { name: "airMOD", args: ["2"] },
        bindRefreshTo: [{ inside: data.checkOutData, to: "airMOD2", recursive: false }]
      }/}
    {/if}
  {elseif hasRailContent()/}
    {section {
      id: "railMODSection",
      type: "div",
      macro: "railMOD",
      bindRefreshTo: [{ inside: data.checkOutData, to: "railMOD", recursive: false }]
    }/}
  {/if}
{/macro}

{macro airMOD(index)}
  {if hasTwoDeliveries()}{call flights(index)/}{/if}
  <form id="modCardForAir${index|escapeforhtml}" onsubmit="return false">
    {call fieldRows.row(createAirDeliveryRow(index), this)/}
  </form>
  {if getSelectedAirDelivery(index) == "ETCKT"}
    <form id="airFormFOID${index == "2" ? index : ""|escapeforhtml}" onsubmit="return false">
      {section { id: "FOIDDetails" + index, type: "div", macro: { name: "FOIDDetails", args: [index] } }/}
    </form>
  {/if}
{/macro}

{macro FOIDDetails(index)}{call rows(createDocumentRows(index))/}{/macro}

/* The heading of a delivery section, with a button that shows the flights of the section. */
{macro flights(index)}
  <div class="deliverySection">
    <div>${index == "1" ? data.label.airSection1 : data.label.airSection2|escapeforhtml}</div>
    {call helpButton.button(this, "hideSectionInfo", "infButtonForSegment" + index, index)/}
  </div>
  <div id="infButtonForSegment${index|escapeforhtml}" class="infoContent" style="display: none">
    {foreach flight inArray getSectionFlights(index)}
      <div>{if flight.company.name}${flight.company.name|escapeforhtml} - {/if}${flight.tripNumber|escapeforhtml}&nbsp; ${flight.origin.cityName|escapeforhtml}/ ${flight.destination.cityName|escapeforhtml}</div>
    {/foreach}
  </div>
{/macro}

{macro railMOD()}
  <form id="railMODForm" onsubmit="return false">{call fieldRows.row(createRailDeliveryRow(), this)/}</form>
  {section { id: "railDetails", type: "div", macro: "railDetails" }/}
{/macro}

{macro railDetails()}{call rows(createRailDetailRows())/}{/macro}

/* Renders rows of fields. A row can have a help text. */
{macro rows(list)}
  {foreach row inArray list}
    <div class="deliveryRow ${row.help ? "hasHelp" : ""}">
      {call fieldRows.row(row, this)/}
      {if row.help}{call help(row.help)/}{/if}
    </div>
  {/foreach}
{/macro}

{macro help(lines)}
  {call helpButton.button(this, "hidePhoneFormattingInfo", "infButton")/}
  <div id="infButton" class="infoContent" style="display: none">{foreach line inArray lines}<p>${line|escapeforhtml}</p>{/foreach}</div>
{/macro}

{/Template}
