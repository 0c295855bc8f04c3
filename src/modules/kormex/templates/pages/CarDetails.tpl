{Template {
  $classpath: "modules.kormex.templates.pages.CarDetails",
  $extends: "modules.kormex.templates.pages.BaseDetails",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.CarDetailsStyle", "modules.kormex.templates.css.BaseDetailsStyle"]
}}

{var labels = moduleRes.res.carDetails.label/}

{macro secondaryHeaderContentDetails()}
  {call fillDetail(moduleRes.res.packageShopper.label.category + " " + (vehicle?.className || "") + " :", vehicle?.make)/}
{/macro}

{macro svgSection()}
  {var doors = formatDoorCount()/}
  {var transmission = getTransmissionType()/}
  {if doors}{call svgContent("door", doors + " " + labels.Doors)/}{/if}
  {if transmission}{call svgContent("transmission", transmission)/}{/if}
  {call svgContent("ac", vehicle?.airConditioningCode == "R" ? labels.Yes : labels.No)/}
{/macro}

{macro content()}
  {if rental}
    <div class="mapContent">
      {@html:Template { classpath: "modules.kormex.templates.cards.cards.MapCard", data: createMapData(rental) }/}
    </div>
  {/if}
{/macro}

{/Template}
