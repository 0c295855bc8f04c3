{Template {
  $classpath: "modules.kormex.templates.pages.BaseDetails",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.BaseDetailsStyle"],
  $templates: ["modules.core.ui.common.CheckInCheckOutDate"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

/* Pages that extend this template override the empty macros below. */
{macro main(pageId)}
  <div id="loginWrapper" class="scrollStyleApp">
    <div>
      {call primaryHeaderContent()/}
      {call secondaryHeaderContent()/}
      {call content()/}
      <div class="emptyPadding"></div>
    </div>
  </div>
{/macro}

{macro primaryHeaderContent()}
  {if departureDate && arrivalDate}
    <div class="primaryHeaderSection">
      {@html:Template {
        classpath: "modules.core.ui.common.CheckInCheckOutDate",
        data: {
          departureDate: readDate(departureDate),
          arrivalDate: readDate(arrivalDate),
          label: span,
          sizeToDisplay: "normal",
          time: true
        }
      }/}
    </div>
  {/if}
{/macro}

{macro secondaryHeaderContent()}
  <div class="secondaryHeaderSection">
    {if isCategorySectionApplicable()}<div class="categorySection">{call secondaryHeaderContentDetails()/}</div>{/if}
    {if isSvgSectionApplicable()}<div class="facilitySection">{call svgSection()/}</div>{/if}
  </div>
{/macro}

{macro content()}<div class="content"></div>{/macro}

{macro secondaryHeaderContentDetails()}{/macro}
{macro svgSection()}{/macro}

{macro fillDetail(label, value)}
  <div><span class="label">${label|escapeforhtml}</span> <span class="value">${value|escapeforhtml}</span></div>
{/macro}

{macro svgContent(type, label)}
  <span class="svgImage">
    {if type == "transmission"}
      {call svgResources.ico_car_transmission("xsmall")/}
    {elseif type == "door"/}
      {call svgResources.ico_door("xsmall")/}
    {elseif type == "ac"/}
      {call svgResources.icon_hotel_ac("xsmall")/}
    {/if}
    <span>${label|escapeforhtml}</span>
  </span>
{/macro}

{/Template}
